/*
 * Runs the storage against an in-memory IndexedDB. Each test starts with a fresh factory and a
 * newly opened storage. Calling openStorage again plays a restart: it clears the memory and reads
 * the disk, so whenSaved has to be awaited before it.
 */
import { IDBFactory } from 'fake-indexeddb'
import { beforeEach, expect, test, vi } from 'vitest'
import { getStorage, openStorage, removeStorage, setStorage, whenSaved } from './storage'

beforeEach(async () => {
  globalThis.indexedDB = new IDBFactory()
  await openStorage()
})

test('Every kind of value survives a restart, and a missing key reads as the empty text', async () => {
  const values = { flag: true, zero: 0, none: null, text: '5', record: { list: [1, { a: '中' }] } }
  for (const [key, value] of Object.entries(values)) setStorage(key, value)
  // Both calls fall into one save, which finds no text in memory and deletes the key.
  setStorage('gone', 1)
  removeStorage('gone')
  await whenSaved()
  await openStorage()
  for (const [key, value] of Object.entries(values)) expect(getStorage(key)).toEqual(value)
  expect(getStorage('gone')).toBe('')
})

test('Nobody shares a record with the storage', () => {
  const record = { list: [1] }
  setStorage('record', record)
  record.list.push(2)
  getStorage('record').list.push(3)
  expect(getStorage('record')).toEqual({ list: [1] })
})

test('A value that the disk has no room for harms neither the step nor its other values', async () => {
  const put = IDBObjectStore.prototype.put
  vi.spyOn(IDBObjectStore.prototype, 'put').mockImplementation(function (
    this: IDBObjectStore,
    ...given
  ) {
    // The second argument of put is the key. The joint write fails at huge, then each key is
    // written alone, so token is kept and only huge warns.
    if (given[1] === 'huge') throw new DOMException('No room', 'QuotaExceededError')
    return put.apply(this, given)
  })
  const warn = vi.spyOn(console, 'warn').mockImplementation(() => {})
  setStorage('huge', 'x')
  setStorage('token', 't')
  expect(getStorage('huge')).toBe('x')
  await whenSaved()
  await openStorage()
  expect(getStorage('token')).toBe('t')
  expect(warn).toHaveBeenCalledTimes(1)
})

test('Without a disk the storage lasts as long as the visit', async () => {
  // openStorage catches this and goes on without a database, so values live in memory alone.
  vi.spyOn(indexedDB, 'open').mockImplementation(() => {
    throw new DOMException('Not allowed', 'SecurityError')
  })
  vi.spyOn(console, 'warn').mockImplementation(() => {})
  await openStorage()
  setStorage('a', 1)
  expect(getStorage('a')).toBe(1)
})
