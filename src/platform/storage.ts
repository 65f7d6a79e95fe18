import { createStore, delMany, entries, setMany } from 'idb-keyval'

/**
 * The phone's key-value storage: read and written at once, kept in IndexedDB. Values are held as
 * JSON, so that nobody shares a record with the storage. A missing key reads as the empty text.
 */
const memory = new Map<string, string>()
const unsaved = new Set<string>()
let database: ReturnType<typeof createStore> | undefined

/** Reads everything that earlier runs kept. Must have ended before the app is mounted. */
export async function openStorage() {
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
  if (unsaved.size === 0) queueMicrotask(save)
  unsaved.add(key)
}

/** Changes of one step go to the disk together. A full disk costs the next start, not this one. */
async function save() {
  const keys = [...unsaved]
  unsaved.clear()
  if (!database) return
  const kept = keys.flatMap((key) => {
    const text = memory.get(key)
    return text === undefined ? [] : [[key, text] as [string, string]]
  })
  try {
    await Promise.all([
      setMany(kept, database),
      delMany(
        keys.filter((key) => !memory.has(key)),
        database,
      ),
    ])
  } catch (error) {
    console.warn('Could not keep', keys, error)
  }
}
