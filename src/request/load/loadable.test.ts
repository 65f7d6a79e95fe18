/*
 * Feeds `loadable` with scripted answers and checks which state, content and failure come out.
 * `answers` and `rejects` wrap a reply or a cause in a function, so that each load gets a promise
 * of its own. Where the order of events matters, a test keeps the `resolve` functions and settles
 * the promises itself. The toast is mocked, so that messages can be checked without being shown.
 */
import { expect, test, vi } from 'vitest'
import { onOpenPage } from '@tests/unit/openPage'
import { toast } from '@/platform/feedback'
import { noAnswer, refusal, type Answer } from '../outcome/failure'
import { loadable } from './loadable'

vi.mock('@/platform/feedback')

type Given = Answer & { data?: number[] | null }
const answers = (given: Given) => () => Promise.resolve(given)
const rejects = (cause: unknown) => () => Promise.reject<Given>(cause)

// Null falls back to the initial list, and `[null]` has no rows left without its gap. Both are
// good answers, so the state is "empty" and not "failed".
test.each([
  ['rows', answers({ code: 200, data: [1] }), 'filled', undefined],
  ['the code as a text', answers({ code: '200', data: [1] }), 'filled', undefined],
  ['null for a list', answers({ code: 200, data: null }), 'empty', undefined],
  ['rows that are nothing', answers({ code: 200, data: [null!] }), 'empty', undefined],
  ["the school's refusal", answers({ code: 500, msg: '课程不存在' }), 'failed', 'refused'],
  ["the school's silence", answers({ code: 'fail', isOffline: true }), 'failed', 'offline'],
  ["the shop's refusal", rejects(refusal('商品已下架')), 'failed', 'refused'],
  ["the shop's silence", rejects(noAnswer), 'failed', 'offline'],
  ['a missing sign-in', answers({ code: 410000 }), 'failed', 'signedOut'],
])('Tells the state after %s', async (_case, ask, state, kind) => {
  const list = loadable(ask, { initial: [] })
  expect(list.state).toBe('loading')
  await list.load()
  expect([list.state, list.failure?.kind]).toEqual([state, kind])
})

test('A refusal gets a message only if older content hides it', async () => {
  const refusal = { code: 500, msg: '稍后再试' }
  const ask = vi.fn<() => Promise<Given>>().mockResolvedValue(refusal)
  const list = loadable(ask, { initial: [] })
  await list.load()
  // Nothing has come yet, so the state "failed" itself shows the refusal.
  expect(toast).not.toHaveBeenCalled()

  // This holds for one load only: the one after it gets the refusal again, now with rows that hide
  // it.
  ask.mockResolvedValueOnce({ code: 200, data: [1] })
  await list.load()
  await list.load()
  expect([list.state, list.content]).toEqual(['filled', [1]])
  expect(toast).toHaveBeenCalledWith('稍后再试')
})

test('An answer that arrives after that of a later load is dropped', async () => {
  const waiting: ((given: Given) => void)[] = []
  const list = loadable(() => new Promise<Given>((resolve) => waiting.push(resolve)))
  const loads = [list.load(), list.load()]
  // The second load is answered first. The first one then finds that its number 1 is no longer the
  // latest and resolves with false.
  waiting[1]!({ code: 200, data: [2] })
  waiting[0]!({ code: 200, data: [1] })
  expect(await Promise.all(loads)).toEqual([false, true])
  expect(list.content).toEqual([2])
})

test('Content of one major never shows under the name of another', async () => {
  let major = 11
  const ask = vi.fn<() => Promise<Given>>().mockResolvedValue({ code: 200, data: [1] })
  const list = loadable(ask, { initial: [], about: () => [major] })
  await list.load()
  void list.load()
  expect(list.state).toBe('filled')
  // The subject changes from "11" to "12", so the next load clears the rows before it asks. That
  // happens ahead of its first `await`, which is why the check can follow at once.
  major = 12
  void list.load()
  expect([list.state, list.content]).toEqual(['loading', []])
})

// A failure removes provisional content unless it is marked `isUnheard`. So a 500 leaves the empty
// initial list, while `[1]` outlives a gateway's page.
test.each([
  ['an answer', answers({ code: 200, data: [2] }), 'filled', [2]],
  ['a refusal', answers({ code: 500 }), 'failed', []],
  ['a lost network', rejects(noAnswer), 'filled', [1]],
  ["a gateway's page", answers({ code: 'fail', msg: '504', isUnheard: true }), 'filled', [1]],
])('Provisional content is followed by %s', async (_case, ask, state, content) => {
  const list = loadable(ask, { initial: [] })
  list.standIn([1])
  await list.load()
  expect([list.state, list.content]).toEqual([state, content])
})

test.each([
  ['An answer', { code: 200, data: [2] }],
  ['A refusal', { code: 500, msg: '课程不存在' }],
])('%s that arrives after its page has closed is ignored', async (_case, given) => {
  vi.mocked(toast).mockClear()
  let answer = (_given: Given) => {}
  const ask = vi.fn(() => new Promise<Given>((resolve) => (answer = resolve)))
  const { made: list, close } = await onOpenPage(() => loadable(ask))
  // With content in place a refusal would bring a message if the page were still open, so the
  // missing toast proves something.
  list.fill([1])
  const load = list.load()
  await close()
  answer(given)
  expect([await load, list.content, list.failure]).toEqual([false, [1], undefined])
  expect(toast).not.toHaveBeenCalled()
  // A load on a closed page returns before it calls `ask`, so the count stays at one.
  expect(await list.load()).toBe(false)
  expect(ask).toHaveBeenCalledOnce()
})
