import { entryOf, keepEntry, readEntries } from './list'
import type { OwedCall } from './types'

/**
 * For code in the app's first file: stores the request at once, and loads the code that sends it.
 */
export function oweSoon(call: OwedCall) {
  keepEntry(entryOf(call))
  send()
}

function send() {
  void import('.').then(
    ({ sendAllOwed }) => sendAllOwed(),
    () => addEventListener('online', send, { once: true }),
  )
}

/** The latest pending data about a thing, if it has not arrived yet. */
export const lastOwed = async <Data>(member: unknown, about: string) =>
  (await readEntries(String(member), about)).at(-1)?.data as Data | undefined
