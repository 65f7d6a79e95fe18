/*
 * Runs `startAttempt` against a simulated service and checks the id it returns and the requests it
 * sends. Most cases turn on two keys: the whole request, under which a repeated tap takes over a
 * pending start, and the shorter key of the doubt that a lost answer leaves behind. Each test
 * starts the phone before its first request.
 */
import { expect, test, vi } from 'vitest'
import { toast } from '@/platform/feedback'
import { startPhone } from '@tests/unit/phone'
import { answerWith } from '@tests/unit/service'
import { startAttempt } from './startAttempt'

vi.mock('@/platform/feedback')

const paper = { paperId: 7, paperType: 3 }

test('two quick taps start one attempt, without an empty filter', async () => {
  await startPhone()
  const calls = answerWith(() => ({ code: 200, data: 55 }))
  // The empty filter becomes `undefined`, which JSON leaves out, so both taps have the same key.
  // The second takes over, and the first returns nothing.
  const started = [startAttempt({ ...paper, filterType: '' }), startAttempt(paper)]
  expect(await Promise.all(started)).toEqual([undefined, 55])
  expect(calls).toHaveLength(1)
  expect(calls[0]!.body).not.toHaveProperty('filterType')
})

test('a slow start does not keep the learner from starting another paper', async () => {
  await startPhone()
  let answerFirst = (_answer: unknown) => {}
  answerWith(({ body }) =>
    body!.paperId === 7
      ? new Promise((resolve) => (answerFirst = resolve))
      : { code: 200, data: 56 },
  )
  // Paper 7 stays pending until `answerFirst` is called. Paper 8 has another key, so it neither
  // waits for that start nor takes it over.
  const slow = startAttempt(paper)
  expect(await startAttempt({ ...paper, paperId: 8 })).toBe(56)
  answerFirst({ code: 200, data: 55 })
  expect(await slow).toBe(55)
})

test.each([
  ['an answer', () => Promise.reject(new TypeError('no network')), '网络异常请重试！'],
  ['an attempt', () => ({ code: 200 }), '开始失败，请重试'],
])('a start without %s is not sent again, and the learner hears of it', async (_, give, text) => {
  await startPhone()
  const calls = answerWith(give)
  expect(await startAttempt(paper)).toBeUndefined()
  expect(calls).toHaveLength(1)
  expect(toast).toHaveBeenLastCalledWith(text)
})

// Each row gives the records, the id that the second start returns, and the number of POST
// requests over both starts. With `rightNum` 2 the old attempt is not untouched, so a second POST
// brings 55. If the records cannot be read either, nothing more is sent.
test.each([
  ['its attempt', [{ id: 54, paperId: 7, isEnd: 0, rightNum: 0 }], 54, 1],
  ['an older one with answers', [{ id: 54, paperId: 7, isEnd: 0, rightNum: 2 }], 55, 2],
  ['a finished one', [{ id: 54, paperId: 7, isEnd: 1 }], 55, 2],
  ["another paper's", [{ id: 54, paperId: 8, isEnd: 0 }], 55, 2],
  ['nothing, without a network', undefined, undefined, 1],
])('after a start without an answer the records show %s', async (_case, rows, answerId, starts) => {
  await startPhone()
  let isLost = true
  const calls = answerWith(({ method }) => {
    if (isLost || !rows) return new Response('', { status: 504 })
    return method === 'GET' ? { code: 200, rows } : { code: 200, data: 55 }
  })
  await startAttempt(paper)
  isLost = false
  expect(await startAttempt(paper)).toBe(answerId)
  expect(calls.filter(({ method }) => method === 'POST')).toHaveLength(starts)
})

// The doubt's key contains the year. The start without one has no doubt to clear up and gets 55,
// while the repeated 2025 start finds 54 in the records.
test('a start with one year’s questions is not confused with one with all of them', async () => {
  await startPhone()
  let isLost = true
  answerWith(({ method }) => {
    if (isLost) return new Response('', { status: 504 })
    const rows = [{ id: 54, paperId: 7, isEnd: 0 }]
    return method === 'GET' ? { code: 200, rows } : { code: 200, data: 55 }
  })
  await startAttempt({ ...paper, year: '2025' })
  isLost = false
  expect(await startAttempt(paper)).toBe(55)
  expect(await startAttempt({ ...paper, year: '2025' })).toBe(54)
})
