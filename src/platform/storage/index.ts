import { entries, get, promisifyRequest, type UseStore } from 'idb-keyval'
import { logger } from '@/util/logger'
import { within } from '@/util/within'
import { openTable } from './database'
import { beginWrite, leaveLastWords, takeLastWords } from './lastWords'

const log = logger('platform/storage')

/**
 * The phone's key-value storage, read and written synchronously and kept in IndexedDB. It holds
 * values as JSON, so that no caller shares an object with it. A missing key reads as an empty text.
 */
const memory = new Map<string, string>()
const unreadable = new Set<string>()
const unsaved = new Set<string>()
/** For each pending write, the function that ends it. */
const underWay = new Set<() => string[]>()
/** Keys whose latest value could not be written to the disk. */
const refused = new Set<string>()
let database: UseStore | undefined
let saved: Promise<void> = Promise.resolve()
let isLeft = false

/** An old phone can take ten seconds, and giving up earlier would sign its member out. */
const patience = 11_000

/**
 * Reads everything that earlier runs stored. Await it before mounting the app. If the database
 * cannot be read, the app does not write to it either: it may be fine at the next start.
 */
export async function openStorage() {
  for (const known of [memory, unreadable, underWay, refused]) known.clear()
  isLeft = false
  saved = Promise.resolve()
  database = openTable('learner', 'storage')
  try {
    for (const [key, text] of await within(patience, entries<string, unknown>(database)))
      if (isJson(text)) memory.set(key, text)
      else unreadable.add(key)
  } catch (error) {
    database = undefined
    log.warn('Nothing will be kept after this visit', error)
  }
  if (unreadable.size > 0) log.warn('Dropped what could not be read', [...unreadable])
  takeOver()
  addEventListener('pagehide', leave)
  // Browsers differ in which of these two events first reports that a frozen page is back.
  addEventListener('pageshow', comeBack)
  document.addEventListener('visibilitychange', comeBackIfVisible)
}

function leave() {
  isLeft = true
  for (const end of underWay) handOn(end())
}

function comeBack() {
  isLeft = false
  takeOver()
}
const comeBackIfVisible = () => document.hidden || comeBack()

const handOn = (keys: string[]) => leaveLastWords(keys.map((key) => [key, memory.get(key)]))

/** Changes that a closed page left behind are older than anything read or set now. */
function takeOver() {
  if (database && !isLeft) for (const [key, text] of takeLastWords()) change(key, text)
}

function isJson(text: unknown): text is string {
  try {
    return typeof text === 'string' && JSON.parse(text) !== undefined
  } catch {
    return false
  }
}

/**
 * Whether the start could read the disk, and these keys on it. If not, an empty value means
 * unknown.
 */
export const wasStorageRead = (...keys: string[]) =>
  database !== undefined && !keys.some((key) => unreadable.has(key))

export function getStorage<Value = unknown>(key: string): Value | '' {
  const text = memory.get(key)
  return text === undefined ? '' : (JSON.parse(text) as Value)
}

/**
 * Reads a key from the disk, where another window may have changed it, and updates `getStorage`. A
 * value that this window has set and not yet written is newer, and wins.
 */
export async function getFreshStorage<Value>(key: string): Promise<Value | ''> {
  takeOver()
  const own = memory.get(key)
  const end = Date.now() + patience
  try {
    if (database && (await within(patience, whenSaved(key)))) {
      const text = await within(end - Date.now(), get<unknown>(key, database))
      if (memory.get(key) !== own) return getStorage<Value>(key)
      if (isJson(text)) memory.set(key, text)
      else if (text === undefined) memory.delete(key)
    }
  } catch (error) {
    log.warn('Could not read', key, error)
  }
  return getStorage<Value>(key)
}

/**
 * After a release, two versions can run side by side in two windows. Each must be able to read what
 * the other stores. `store/mutations/forgetMember.ts` lists what a sign-out deletes.
 */
export function setStorage(key: string, value: unknown) {
  takeOver()
  change(key, JSON.stringify(value))
}

export const removeStorage = (key: string) => setStorage(key, undefined)

function change(key: string, text?: string | null) {
  if (text) memory.set(key, text)
  else memory.delete(key)
  if (unsaved.size === 0) {
    const earlier = saved
    saved = Promise.resolve()
      .then(save)
      .then(() => earlier)
  }
  unsaved.add(key)
}

/**
 * Resolves when everything set so far has been written. Await it before leaving the page. Resolves
 * with false when one of these keys, or any key if none is named, could not be written.
 */
export async function whenSaved(...keys: string[]): Promise<boolean> {
  await saved
  return keys.length > 0 ? !keys.some((key) => refused.has(key)) : refused.size === 0
}

/**
 * Writes all changes of one step together. What a full disk refuses stays valid until the visit
 * ends, and is written as soon as there is room.
 */
async function save() {
  const keys = [...unsaved]
  unsaved.clear()
  if (database && isLeft && handOn(keys)) return
  if (!database || isLeft) return keys.forEach((key) => refused.add(key))
  const end = beginWrite(keys)
  underWay.add(end)
  try {
    await write(keys, database)
    for (const key of refused) await write([key], database).catch(() => {})
  } catch {
    // One value that is too large for the disk must not stop the others.
    for (const key of keys)
      await write([key], database).catch((error) => {
        refused.add(key)
        log.warn('Could not keep', key, error)
      })
  }
  underWay.delete(end)
  end()
}

async function write(keys: string[], target: UseStore) {
  await target('readwrite', (store) => {
    for (const key of keys) {
      const text = memory.get(key)
      if (text === undefined) store.delete(key)
      else store.put(text, key)
    }
    return promisifyRequest(store.transaction)
  })
  for (const key of keys) refused.delete(key)
}

/**
 * The values of all keys with this prefix, ordered by key, as the disk has them now: another window
 * may have changed them. Values that this window could not write yet replace those of the disk.
 */
export async function readStoredUnder<Value>(prefix: string): Promise<Value[]> {
  takeOver()
  await saved
  const found = new Map<string, unknown>()
  await database?.('readonly', async (store) => {
    const range = IDBKeyRange.bound(prefix, `${prefix}\uffff`)
    const [keys, texts] = await Promise.all([
      promisifyRequest(store.getAllKeys(range)),
      promisifyRequest(store.getAll(range)),
    ])
    keys.forEach((key, index) => found.set(key as string, texts[index]))
  }).catch((error) => log.warn('Could not read', prefix, error))
  for (const key of refused) if (key.startsWith(prefix)) found.set(key, memory.get(key))
  const texts = [...found.keys()].toSorted().map((key) => found.get(key))
  return texts.filter(isJson).map((text) => JSON.parse(text) as Value)
}
