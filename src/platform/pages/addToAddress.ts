import { historyEntry } from './historyEntry'
import { ownStep, router } from './router'
import type { OpenPage } from './openPage'
import { leaveSpare } from './spareEntry'
import { topPage } from './stack'
import { arrival, inTurn } from './travel'

/**
 * Adds values to the top page's address that a reload will need. The page itself does not change.
 */
export const addToAddress = (page: OpenPage, values: Record<string, string>) =>
  inTurn(async () => {
    if (page !== topPage()) return
    await leaveSpare()
    const entry = historyEntry(page.definition, { ...page.query, ...values })
    await ownStep(() => router.replace(entry))
    Object.assign(page, arrival())
  })
