import { readStoredUnder } from '@/platform/storage'
import { pause } from '@/util/pause'
import { presentMember } from '../signIn/presentMember'
import { readEntries } from './list'
import { worseOf, type Outcome } from './outcomes'
import { owedPrefix } from './prefix'
import { settle } from './settle'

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
      worst = worseOf(worst, outcome)
      // Without a network, a thousand requests need not fail one after the other.
      if (outcome === 'silence') return
    }
  }
  await Promise.all(Array.from({ length: lanes }, lane))
  return worst
}

/** For the start and every return to the app. `keepTrying` takes care of all other occasions. */
export async function sendAllOwed() {
  void keepTrying()
  await settleAll()
}

/**
 * 15 to 30 seconds, and twice that while an outage lasts. It is random, or all phones that an outage
 * has hit would return in the same second.
 */
const pauseAfter = (worst?: Outcome) =>
  pause(15_000 * (1 + Math.random()) * (worst === 'silence' ? 2 : 1))

let isTrying = false

/** Retries at every occasion, until nothing is pending. */
export async function keepTrying() {
  if (isTrying) return
  isTrying = true
  const again = () => void settleAll()
  addEventListener('online', again)
  let worst: Outcome | undefined
  do {
    await pauseAfter(worst)
    worst = await settleAll().catch(() => undefined)
  } while ((await readStoredUnder(owedPrefix)).length > 0)
  removeEventListener('online', again)
  isTrying = false
}
