import { attempt } from './attempt'

/*
 * When a page closes during a write, WebKit keeps the deletions and drops the new values. So a page
 * that is left notes its changes in localStorage, which takes them at once, and the next window
 * that opens the database writes them there.
 */
const key = 'lastWords'

/** A key of the storage with its new text, or without one if it was removed. */
type Change = [key: string, text: string | null | undefined]

/** Returns false where localStorage is full or forbidden. */
export const leaveLastWords = (changes: Change[]) =>
  attempt(() => {
    if (changes.length > 0)
      localStorage.setItem(key, JSON.stringify([...new Map([...read(), ...changes])]))
    return true
  }) ?? false

/** Only one window gets them. */
export const takeLastWords = () =>
  attempt(() => {
    const changes = [...read()]
    if (changes.length > 0) localStorage.removeItem(key)
    return changes
  }) ?? []

/**
 * Marks keys as being written. The returned function ends that, and returns those that no later
 * write has covered: only these may go into the last words.
 */
export function beginWrite(keys: string[]) {
  const mark = String(Math.random())
  for (const name of keys) attempt(() => localStorage.setItem(`${key}/${name}`, mark))
  return () =>
    keys.filter((name) =>
      attempt(() => {
        const isOwn = localStorage.getItem(`${key}/${name}`) === mark
        if (isOwn) localStorage.removeItem(`${key}/${name}`)
        return isOwn
      }),
    )
}

const read = (): Change[] => JSON.parse(localStorage.getItem(key) ?? '[]')
