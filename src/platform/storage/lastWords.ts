import { attempt } from './attempt'

/*
 * Of a write that meets the end of its page, WebKit carries out what is removed and drops what is
 * put. So a page that is left notes its changes in the one storage that takes them at once, and
 * whichever window next turns to the database writes them there.
 */
const key = 'lastWords'

/** A key of the storage with its new text, or without one if it was removed. */
type Change = [key: string, text: string | null | undefined]

/** False where that storage is full or forbidden. */
export const leaveLastWords = (changes: Change[]) =>
  attempt(() => {
    if (changes.length > 0)
      localStorage.setItem(key, JSON.stringify([...new Map([...read(), ...changes])]))
    return true
  }) ?? false

/** To one window only. */
export const takeLastWords = () =>
  attempt(() => {
    const changes = [...read()]
    if (changes.length > 0) localStorage.removeItem(key)
    return changes
  }) ?? []

/**
 * Marks these keys for as long as they are being written. The step that is returned ends that, and
 * tells which of them nobody has written since: only those may become last words.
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
