/*
 * Runs the storage on an in-memory IndexedDB and injects faults by replacing `open` and `put`.
 * `getStorage` answers at once, whereas a test that is about the disk has to await `whenSaved`
 * first. A further `openStorage` plays the restart, and a dispatched `pagehide` or `pageshow`
 * plays the page that closes or comes back.
 */
import { IDBFactory } from 'fake-indexeddb'
import { createStore, set } from 'idb-keyval'
import { beforeEach, expect, test, vi } from 'vitest'
import {
  getFreshStorage,
  getStorage,
  openStorage,
  readStoredUnder,
  removeStorage,
  setStorage,
  wasStorageRead,
  whenSaved,
} from './index'

/** Writes as another window or program would. */
const onDisk = (key: string, value: unknown) => set(key, value, createStore('learner', 'storage'))

// The order matters. One test leaves fake timers on and several leave spies, so both are undone
// first. The new factory has to be in place before `openStorage`, which would otherwise open the
// database that the previous test filled.
beforeEach(async () => {
  vi.useRealTimers()
  vi.restoreAllMocks()
  localStorage.clear()
  globalThis.indexedDB = new IDBFactory()
  await openStorage()
})

test('Every kind of value survives a restart, and a missing key reads as the empty text', async () => {
  const values = { flag: true, zero: 0, none: null, text: '5', record: { list: [1, { a: '中' }] } }
  for (const [key, value] of Object.entries(values)) setStorage(key, value)
  setStorage('gone', 1)
  removeStorage('gone')
  await whenSaved()
  await openStorage()
  for (const [key, value] of Object.entries(values)) expect(getStorage(key)).toEqual(value)
  expect(getStorage('gone')).toBe('')
})

test('The storage never shares a record with its callers', () => {
  const record = { list: [1] }
  setStorage('record', record)
  record.list.push(2)
  const copy = getStorage('record') as typeof record
  copy.list.push(3)
  expect(getStorage('record')).toEqual({ list: [1] })
})

test('A value that does not fit on the disk harms no other, and is saved once there is room', async () => {
  const put = IDBObjectStore.prototype.put
  // Only the key `huge` fails. IndexedDB's `put` takes the value first and the key second, so
  // `given[1]` is the key.
  const full = vi.spyOn(IDBObjectStore.prototype, 'put').mockImplementation(function (
    this: IDBObjectStore,
    ...given
  ) {
    if (given[1] === 'huge') throw new DOMException('No room', 'QuotaExceededError')
    return put.apply(this, given)
  })
  const warn = vi.spyOn(console, 'warn').mockImplementation(() => {})
  setStorage('huge', 'x')
  setStorage('token', 't')
  expect(getStorage('huge')).toBe('x')
  // Without a key, `whenSaved` answers for everything, so one failed value makes it false. With a
  // key it answers for that value alone, which is why `token` gives true.
  expect([await whenSaved(), await whenSaved('huge'), await whenSaved('token')]).toEqual([
    false,
    false,
    true,
  ])
  expect(await getFreshStorage('huge')).toBe('x')
  full.mockRestore()
  // Nobody sets `huge` again. Saving another key has to be enough to bring it to the disk as well,
  // as the restart below shows.
  setStorage('token', 'renewed')
  await whenSaved()
  await openStorage()
  expect([getStorage('token'), getStorage('huge')]).toEqual(['renewed', 'x'])
  expect(warn).toHaveBeenCalledTimes(1)
})

test('Without a disk the storage lasts as long as the visit', async () => {
  vi.spyOn(indexedDB, 'open').mockImplementation(() => {
    throw new DOMException('Not allowed', 'SecurityError')
  })
  vi.spyOn(console, 'warn').mockImplementation(() => {})
  await openStorage()
  setStorage('a', 1)
  expect(getStorage('a')).toBe(1)
  expect([wasStorageRead(), await whenSaved()]).toEqual([false, false])
})

test('Unreadable values are dropped, and the others stay', async () => {
  vi.spyOn(console, 'warn').mockImplementation(() => {})
  // Values lie on the disk as JSON text. `torn` breaks off in the middle and `foreign` is an
  // object instead of text, so neither can be parsed, while `whole` becomes the number 1.
  await Promise.all([onDisk('torn', '{"a":'), onDisk('foreign', { a: 1 }), onDisk('whole', '1')])
  await openStorage()
  expect(['torn', 'foreign', 'whole'].map((key) => getStorage(key))).toEqual(['', '', 1])
  // A missing key counts as read, because the disk did answer for it. A value that had to be
  // dropped does not.
  expect([wasStorageRead('whole', 'missing'), wasStorageRead('torn')]).toEqual([true, false])
})

test('A closed connection is opened again, even if the first attempt fails', async () => {
  // Asking for a higher version succeeds only after all other connections have closed, so this
  // makes the storage let go of its own. The next `open` then throws once, and the save can
  // succeed only through a further attempt.
  const upgrade = indexedDB.open('learner', 99)
  await new Promise((resolve) => upgrade.addEventListener('success', resolve))
  upgrade.result.close()
  vi.spyOn(indexedDB, 'open').mockImplementationOnce(() => {
    throw new DOMException('Internal error', 'UnknownError')
  })
  setStorage('a', 1)
  expect(await whenSaved()).toBe(true)
})

test('The start stops waiting for a database that does not answer', async () => {
  vi.spyOn(console, 'warn').mockImplementation(() => {})
  // This request never raises an event, like a database that hangs. The fake timers have to be on
  // before `openStorage` sets its time limit, or advancing the clock would not reach it.
  vi.spyOn(indexedDB, 'open').mockReturnValue(new EventTarget() as IDBOpenDBRequest)
  vi.useFakeTimers()
  const opened = openStorage()
  await vi.advanceTimersByTimeAsync(11_000)
  await opened
  expect(wasStorageRead()).toBe(false)
})

test('A database without its table gets one', async () => {
  globalThis.indexedDB = new IDBFactory()
  // Opened without a version and without an `upgradeneeded` handler, the database is created at
  // version 1 with no table in it. Opening it at that version again would not raise the event in
  // which a table can be added.
  const bare = indexedDB.open('learner')
  await new Promise((resolve) => bare.addEventListener('success', resolve))
  bare.result.close()
  await openStorage()
  setStorage('a', 1)
  expect(await whenSaved()).toBe(true)
  await openStorage()
  expect(getStorage('a')).toBe(1)
})

test('A fresh read finds what another window wrote, but overwrites nothing newer', async () => {
  await onDisk('owed', '[1]')
  expect([getStorage('owed'), await getFreshStorage('owed')]).toEqual(['', [1]])
  // This read is still under way when `[2]` is set. The older `[1]` that lies on the disk must not
  // replace it.
  const reading = getFreshStorage('owed')
  setStorage('owed', [2])
  expect(await reading).toEqual([2])
})

/** Turns a draft into a record, in a browser that from then on drops new values. */
async function leaveWithRecord(isWriteUnderWay: boolean) {
  setStorage('owed/draft', 1)
  await whenSaved()
  // The stub accepts a value without storing it and raises no error, so the loss is silent. Only
  // `put` is replaced.
  const put = vi.spyOn(IDBObjectStore.prototype, 'put').mockReturnValue({} as IDBRequest)
  if (!isWriteUnderWay) dispatchEvent(new Event('pagehide'))
  removeStorage('owed/draft')
  setStorage('owed/record', 2)
  // Gives the two changes one microtask to get under way before `pagehide` arrives. In the other
  // case the page has closed before they are made.
  await Promise.resolve()
  if (isWriteUnderWay) dispatchEvent(new Event('pagehide'))
  await whenSaved()
  put.mockRestore()
}

test.each([
  ['after', false],
  ['just before', true],
])(
  'A value that is set %s the page closes is there at the next start, and only once',
  async (_, isUnderWay) => {
    await leaveWithRecord(isUnderWay)
    await openStorage()
    expect(await readStoredUnder('owed/')).toEqual([2])
    // Removing the record and starting once more shows that no second copy was left behind to
    // bring it back.
    removeStorage('owed/record')
    await whenSaved()
    await openStorage()
    expect(await readStoredUnder('owed/')).toEqual([])
  },
)

test('A page that is shown again saves what was left to save, and continues to save', async () => {
  await leaveWithRecord(false)
  dispatchEvent(new Event('pageshow'))
  setStorage('owed/second', 3)
  expect(await readStoredUnder('owed/')).toEqual([2, 3])
})

test('A write that is pending when its page closes does not undo a later sign-out', async () => {
  vi.resetModules()
  const other = await import('./index')
  // The other window stays open.
  const listen = vi.spyOn(globalThis, 'addEventListener').mockReturnValue()
  // Listeners that `other` would add while it opens are swallowed, so the `pagehide` dispatched
  // below does not reach them.
  await other.openStorage()
  listen.mockRestore()

  setStorage('token', 'renewed')
  // Lets the write of `token` begin before the other window removes it. The removal is the later
  // change and has to win, both in localStorage and after the restart.
  await Promise.resolve()
  other.removeStorage('token')
  await Promise.resolve()
  dispatchEvent(new Event('pagehide'))
  await Promise.all([whenSaved(), other.whenSaved()])
  expect(Object.entries(localStorage)).toEqual([])
  await openStorage()
  expect(getStorage('token')).toBe('')
})

test('A token that a closing page sets and removes is not stored anywhere', async () => {
  dispatchEvent(new Event('pagehide'))
  setStorage('token', 'renewed')
  await whenSaved()
  removeStorage('token')
  await whenSaved()
  // Searches all of localStorage instead of one key, so a copy under any name would be found.
  expect(JSON.stringify(Object.entries(localStorage))).not.toContain('renewed')
})
