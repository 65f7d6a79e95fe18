/*
 * Of a write that meets the end of its page, WebKit carries out what is removed and drops what is
 * put. So a page that is left notes its changes in the one storage that takes them at once, and
 * whichever window next turns to the database writes them there.
 */
const key = 'lastWords'

/** A key of the storage with its new text, or without one if it was removed. */
export type Change = [key: string, text?: string | null]

/** False where that storage is full or forbidden. */
export function leaveLastWords(changes: Change[]) {
  try {
    if (changes.length > 0) localStorage.setItem(key, JSON.stringify([...read(), ...changes]))
    return true
  } catch {
    return false
  }
}

/** Oldest first, and to one window only. */
export function takeLastWords(): Change[] {
  try {
    const changes = [...read()]
    if (changes.length > 0) localStorage.removeItem(key)
    return changes
  } catch {
    return []
  }
}

const read = (): Change[] => JSON.parse(localStorage.getItem(key) ?? '[]')
