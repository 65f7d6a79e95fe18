import { setStorage } from '@/platform/storage'

/**
 * While the sign-in or the organisation is being settled, both request layers hold their requests
 * back. Several things can be settled at once; the last one to finish releases the requests.
 */
const holds = new Set<Promise<void>>()

/**
 * How long a silence is remembered, in milliseconds: some pages send their requests only after the
 * release.
 */
const aftermath = 1000
let lastSilence = -Infinity

/**
 * Holds all requests back until the returned function is called, with "silence" if no answer came.
 */
export function holdRequests() {
  let end: () => void
  const hold = new Promise<void>((resolve) => (end = resolve))
  holds.add(hold)
  noteHold()
  return (ending?: 'silence') => {
    if (ending) lastSilence = performance.now()
    holds.delete(hold)
    noteHold()
    end()
  }
}

export const isHeld = () => holds.size > 0

/**
 * Keeps the flag in the storage up to date, which was agreed for this client and which nothing here
 * reads. At launch this clears what a killed run has left.
 */
export const noteHold = () => setStorage('is_auth_wait', isHeld())

/** Resolves as soon as nothing holds the requests back. */
export async function waitForRelease() {
  while (isHeld()) await Promise.all(holds)
}

/**
 * The request that all others have just waited for got no answer, so each now gets one short
 * attempt.
 */
export const followsSilence = () => performance.now() - lastSilence < aftermath
