import { ownStep, router } from './router'
import type { OpenPage } from './openPage'
import { leaveSpare } from './spareEntry'
import { topPage } from './stack'
import { arrival, inTurn } from './travel'

/** Writes into the address of the top page what a reload has to know. The page stays as it is. */
export const addToAddress = (page: OpenPage, values: Record<string, string>) =>
  inTurn(async () => {
    if (page !== topPage()) return
    await leaveSpare()
    const query = { ...(page.query as Record<string, string>), ...values }
    await ownStep(() => router.replace({ path: page.definition.path, query }))
    Object.assign(page, arrival())
  })
