import { readStoredUnder } from '@/platform/storage'
import { presentMember } from '../signIn/presentMember'
import { readEntries } from './list'
import { owedPrefix } from './prefix'
import { holdsUp, settle, type Outcome } from './settle'

const interval = 30_000
/** How many things are handled in parallel. */
const lanes = 4

/** Tries to send everything about a thing and its pieces, and resolves with the worst outcome. */
export async function settleAll(about?: string) {
  const member = presentMember()
  const things = [...new Set((await readEntries(member, about)).map((entry) => entry.about))]
  let worst: Outcome = 'taken'
  async function lane() {
    for (let thing = things.shift(); thing; thing = things.shift()) {
      const outcome = await settle(member, thing)
      if (holdsUp(outcome) || (outcome === 'fault' && !holdsUp(worst))) worst = outcome
      // Without a network, a thousand requests need not fail one after the other.
      if (outcome === 'silence') return
    }
  }
  await Promise.all(Array.from({ length: lanes }, lane))
  return worst
}

/** For the start and every return to the app. `keepTrying` takes care of all other occasions. */
export async function sendAllOwed() {
  keepTrying()
  await settleAll()
}

let stopTrying: (() => void) | undefined

/** Retries at every occasion, until nothing is pending. */
export function keepTrying() {
  if (stopTrying) return
  const again = () => void settleAll()
  let isBusy = false
  const timer = setInterval(async () => {
    if (isBusy) return
    isBusy = true
    await settleAll().finally(() => (isBusy = false))
    if ((await readStoredUnder(owedPrefix)).length === 0) stopTrying?.()
  }, interval)
  addEventListener('online', again)

  stopTrying = () => {
    stopTrying = undefined
    clearInterval(timer)
    removeEventListener('online', again)
  }
}
