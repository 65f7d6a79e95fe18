/*
 * Checks when a doubt opens, whom it belongs to and what ends it. The tests share one `doubt`,
 * which looks up the signed-in member at every use, so a change of `userInfo` switches it to
 * another key. Some cases send shop or school requests to a replaced service, others hand `during`
 * a ready outcome.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { setStorage } from '@/platform/storage'
import { startPhone } from '@tests/unit/phone'
import { answerWith } from '@tests/unit/service'
import { request } from '../school/request'
import { requestShop } from '../shop/requestShop'
import { doubtAbout } from './doubt'
import { noAnswer } from './failure'

const doubt = doubtAbout<{ sum: number }>('withdrawal')
const note = { sum: 5 }
const lose = () => doubt.during(note, () => Promise.reject(noAnswer)).catch(() => {})

const shopSays = (answer: unknown) => () => {
  answerWith(() => answer)
  return requestShop.post('extract/cash')
}

beforeEach(async () => {
  vi.useRealTimers()
  await startPhone({ userInfo: { userId: 1 } })
})

test.each([
  ['a good answer', async () => ({ code: 200 }), false],
  ['the shop’s refusal', shopSays({ code: 500, msg: '余额不足' }), false],
  ['one without a reason of its own', shopSays({ code: 500, msg: '请求失败' }), false],
  ['the shop’s silence', shopSays(new Response('<html>')), true],
  ['the school’s', async () => ({ code: 'fail', msg: '502', isUnheard: true }), true],
])('After %s the doubt is open: $2', async (_name, call, isOpen) => {
  const going = doubt.during<unknown>(note, call).catch(() => {})
  // `during` stores the note before its first wait, so it is there at once. The doubt is not open
  // yet, because the request is still on its way.
  expect([doubt.note, doubt.isOpen]).toEqual([note, false])
  await going
  expect([doubt.note, doubt.isOpen]).toEqual([isOpen ? note : undefined, isOpen])
})

test('It stays with its member, until a question about it is answered', async () => {
  await lose()
  setStorage('userInfo', { userId: 2 })
  expect(doubt.note).toBeUndefined()
  setStorage('userInfo', { userId: 1 })
  await expect(doubt.findOut(() => Promise.reject(noAnswer))).rejects.toBe(noAnswer)
  expect(doubt.isOpen).toBe(true)
  expect(await doubt.findOut(async ({ sum }) => sum === 5)).toBe(true)
  expect(doubt.isOpen).toBe(false)
})

test.each([
  ['shop', () => requestShop.post('extract/cash')],
  ['school', () => request('/api-pro/deed', { method: 'POST' }, { once: true, noLoading: true })],
])(
  'An answer of the %s that arrives after another member has signed in leaves it open',
  async (_name, call) => {
    // The member changes while the request is under way. `during` keeps the key it began with, so
    // the outcome is stored for member 1.
    answerWith(() => {
      setStorage('userInfo', { userId: 2 })
      return { code: 200 }
    })
    await doubt.during<unknown>(note, call).catch(() => {})
    setStorage('userInfo', { userId: 1 })
    expect(doubt.isOpen).toBe(true)
  },
)

test('Right after a reload, the service is asked twice about a deed that is not booked yet', async () => {
  vi.useFakeTimers({ toFake: ['setTimeout', 'Date'] })
  // No request of this window ended with this `sentAt`, so it counts as cut off by a reload. After
  // the first `false`, `findOut` waits for `timeout` less the 2 seconds already gone, then asks
  // again.
  setStorage('doubt/1/withdrawal', { note, sentAt: Date.now() - 2000 })
  const finding = doubt.findOut(vi.fn().mockResolvedValueOnce(false).mockResolvedValueOnce(true))
  await vi.advanceTimersByTimeAsync(7000)
  expect(doubt.isOpen).toBe(true)
  await vi.advanceTimersByTimeAsync(1000)
  expect(await finding).toBe(true)
})
