import { createStore, entries, promisifyRequest, type UseStore } from 'idb-keyval'

/**
 * The phone's key-value storage: read and written at once, kept in IndexedDB. Values are held as
 * JSON, so that nobody shares a record with the storage. A missing key reads as the empty text.
 */
const memory = new Map<string, string>()
const unsaved = new Set<string>()
let database: UseStore | undefined

/** Reads everything that earlier runs kept. Must have ended before the app is mounted. */
export async function openStorage() {
  memory.clear()
  try {
    database = createStore('learner', 'storage')
    for (const [key, text] of await entries<string, string>(database)) memory.set(key, text)
  } catch (error) {
    database = undefined
    console.warn('Nothing will be kept after this visit', error)
  }
}

// Callers know what they stored under a key; the storage does not.
// oxlint-disable-next-line typescript/no-explicit-any
export function getStorage<Value = any>(key: string): Value | '' {
  const text = memory.get(key)
  return text === undefined ? '' : (JSON.parse(text) as Value)
}

export function setStorage(key: string, value: unknown) {
  const text = JSON.stringify(value)
  if (text === undefined) return removeStorage(key)
  memory.set(key, text)
  keep(key)
}

export function removeStorage(key: string) {
  memory.delete(key)
  keep(key)
}

function keep(key: string) {
  if (unsaved.size === 0) {
    const earlier = saved
    saved = Promise.resolve()
      .then(save)
      .then(() => earlier)
  }
  unsaved.add(key)
}

let saved: Promise<void> = Promise.resolve()
/** Ends when everything that was set so far is on the disk. Await it before leaving the page. */
export const whenSaved = () => saved

/** Changes of one step go to the disk together. A full disk costs the next start, not this one. */
async function save() {
  const keys = [...unsaved]
  unsaved.clear()
  if (!database) return
  try {
    await write(keys, database)
  } catch {
    // One value that the disk has no room for must not take the others along.
    for (const key of keys)
      await write([key], database).catch((error) => console.warn('Could not keep', key, error))
  }
}

const write = (keys: string[], target: UseStore) =>
  target('readwrite', (store) => {
    for (const key of keys) {
      const text = memory.get(key)
      if (text === undefined) store.delete(key)
      else store.put(text, key)
    }
    return promisifyRequest(store.transaction)
  })
