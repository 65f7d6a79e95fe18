import { setStorage } from '@/platform/storage'

/**
 * While the sign-in or the organisation is being settled, both request layers hold their calls
 * back. Several can be settled at once: the last one to finish lets the calls go.
 */
const holds = new Set<Promise<Ending>>()

/** "silence" where no answer came to what the calls were waiting for. */
type Ending = 'silence' | undefined

/** Holds all calls back until the returned function is called. */
export function holdRequests() {
  let end: (ending: Ending) => void
  const hold = new Promise<Ending>((resolve) => (end = resolve))
  holds.add(hold)
  noteHold()
  return (ending?: Ending) => {
    holds.delete(hold)
    noteHold()
    end(ending)
  }
}

export const isHeld = () => holds.size > 0

/** Keeps the storage's flag true to the holds. At launch it drops what a killed run has left. */
export const noteHold = () => setStorage('is_auth_wait', isHeld())

/** Ends the moment that the last hold does. */
export async function waitForRelease(): Promise<Ending> {
  let endings: Ending[] = []
  while (isHeld()) endings = await Promise.all(holds)
  return endings.find(Boolean)
}
