import { entryOf, keepEntry, readEntries } from './list'
import type { OwedCall } from './types'

/** For what the first file owes: the call is kept in this very step, the code to send it is fetched. */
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

/** What was owed last about a thing, and has not arrived yet. */
export const lastOwed = async <Data>(member: unknown, about: string) =>
  (await readEntries(String(member), about)).at(-1)?.data as Data | undefined
