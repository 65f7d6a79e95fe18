import { setStorage } from '@/platform/storage'

/**
 * While the sign-in or the organisation is being settled, both request layers hold their calls
 * back. Several can be settled at once: the last one to finish lets the calls go.
 */
const holds = new Set<Promise<void>>()

/** How long a silence is remembered, in milliseconds: some pages ask only after the release. */
const aftermath = 1000
let lastSilence = -Infinity

/** Holds all calls back until the returned function is called: with "silence" if no answer came. */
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

/** Keeps the storage's flag true to the holds. At launch it drops what a killed run has left. */
export const noteHold = () => setStorage('is_auth_wait', isHeld())

/** Ends the moment that the last hold does. */
export async function waitForRelease() {
  while (isHeld()) await Promise.all(holds)
}

/** No answer came to what all calls have just waited for: a question now gets one short try. */
export const followsSilence = () => performance.now() - lastSilence < aftermath
