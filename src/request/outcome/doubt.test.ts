import { beforeEach, expect, test, vi } from 'vitest'
import { setStorage } from '@/platform/storage'
import { startPhone } from '@tests/unit/phone'
import { doubtAbout } from './doubt'
import { shopSilence } from './failure'

const doubt = doubtAbout<{ sum: number }>('withdrawal')
const note = { sum: 5 }
const lose = () => doubt.during(note, () => Promise.reject(shopSilence)).catch(() => {})

beforeEach(async () => {
  vi.useRealTimers()
  await startPhone({ userInfo: { userId: 1 } })
})

test.each([
  ['a good answer', async () => ({ code: 200 }), false],
  ['the shop’s refusal', () => Promise.reject('余额不足'), false],
  ['the shop’s silence', () => Promise.reject(shopSilence), true],
  ['the school’s', async () => ({ code: 'fail', msg: '502', isUnheard: true }), true],
])('After %s the doubt is open: $2', async (_name, call, isOpen) => {
  const going = doubt.during<unknown>(note, call).catch(() => {})
  expect([doubt.note, doubt.isOpen]).toEqual([note, false])
  await going
  expect([doubt.note, doubt.isOpen]).toEqual([isOpen ? note : undefined, isOpen])
})

test('It stays with its member, until a question about it is answered', async () => {
  await lose()
  setStorage('userInfo', { userId: 2 })
  expect(doubt.note).toBeUndefined()
  setStorage('userInfo', { userId: 1 })
  await expect(doubt.findOut(() => Promise.reject(shopSilence))).rejects.toBe(shopSilence)
  expect(doubt.isOpen).toBe(true)
  expect(await doubt.findOut(async ({ sum }) => sum === 5)).toBe(true)
  expect(doubt.isOpen).toBe(false)
})

test('Right after a reload, a deed that is not booked yet is asked for once more', async () => {
  vi.useFakeTimers({ toFake: ['setTimeout', 'Date'] })
  setStorage('doubt/1/withdrawal', { note, sentAt: Date.now() - 2000 })
  const finding = doubt.findOut(vi.fn().mockResolvedValueOnce(false).mockResolvedValueOnce(true))
  await vi.advanceTimersByTimeAsync(7000)
  expect(doubt.isOpen).toBe(true)
  await vi.advanceTimersByTimeAsync(1000)
  expect(await finding).toBe(true)
})
