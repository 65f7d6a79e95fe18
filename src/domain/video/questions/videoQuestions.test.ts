/*
 * Feeds playback times to `useVideoQuestions` and checks when a question stops the video.
 * `watching` fakes the server and the timers, so a test must let the settling time of 300 ms pass
 * with `wait` before any question exists. The order of calls to `arrivesAt` matters, because each
 * result depends on the second reached before. The last table checks `isRight` alone.
 */
import { startPhone } from '@tests/unit/phone'
import { answerWith } from '@tests/unit/service'
import { afterEach, expect, test, vi } from 'vitest'
import { effectScope, reactive } from 'vue'
import { useVideoQuestions } from './useVideoQuestions'
import { isRight } from './videoQuestions'

afterEach(() => void vi.useRealTimers())

const answers = JSON.stringify([{ content: '对', isright: 1 }])

/**
 * Chapter n has a question at second 10 n, and one at second 5 that cannot be read. Chapter 9
 * answers slowly.
 */
async function watching(chapterId: number, playEnd = 0) {
  await startPhone()
  vi.useFakeTimers()
  const calls = answerWith(async ({ query }) => {
    if (query.chapterId === '9') await new Promise((resolve) => setTimeout(resolve, 2000))
    const data = [
      { showtime: Number(query.chapterId) * 10, answers },
      { showtime: 5, answers: '[{' },
    ]
    return { code: 200, data }
  })
  const video = { title: '', videoId: '', objectType: 0, maxPlayProcess: 0 }
  const params = reactive({ ...video, chapterId, playEnd })
  // The scope owns the watchers, since no component is set up here.
  const questions = effectScope().run(() => useVideoQuestions(() => params))!
  const asked = () => calls.map(({ query }) => query.chapterId)
  // Placed after the spread, `asked` replaces the ref of that name with a function that lists the
  // requested chapters.
  return { ...questions, params, asked, wait: vi.advanceTimersByTimeAsync }
}

test('A question appears once at each arrival, until it is done', async () => {
  const { arrivesAt, close, wait } = await watching(1)
  await wait(1000)
  // The unreadable question at second 5 was never stored, and 9.9 still counts as second 9.
  expect([5.1, 9.9, 10.2].map(arrivesAt)).toEqual([false, false, true])
  close({ isDone: false })
  expect([10.4, 3, 10].map(arrivesAt)).toEqual([false, false, true])
  // A late report must not move the question to another second.
  arrivesAt(11)
  close({ isDone: true })
  expect([3, 10].map(arrivesAt)).toEqual([false, false])
})

test('A question between two reports of a fast video appears, but not one that the learner skipped', async () => {
  const { arrivesAt, close, wait } = await watching(1)
  await wait(1000)
  // From 9 to 11 is a step of 2, so second 10 is checked too and its question is found.
  expect([7.5, 9.5, 11.5].map(arrivesAt)).toEqual([false, false, true])
  close({ isDone: false })
  // From 3 to 14 is a step of 11, above the limit of 4, so it counts as a skip.
  expect([3, 14].map(arrivesAt)).toEqual([false, false])
  expect([9, 12].map(arrivesAt)).toEqual([false, true])
  close({ isDone: true })
  expect([9, 12].map(arrivesAt)).toEqual([false, false])
})

test('Neither the previous questions nor a late answer stops a new chapter', async () => {
  const { arrivesAt, params, asked, wait } = await watching(1)
  await wait(1000)
  params.chapterId = 8
  await wait(100)
  expect(arrivesAt(10)).toBe(false)
  params.chapterId = 9
  await wait(500)
  params.chapterId = 2
  await wait(5000)
  // Chapter 8 was left after 100 ms, before its request. The answer for 9 arrives once 2 is
  // chosen, and is dropped.
  expect(asked()).toEqual(['1', '9', '2'])
  expect([90, 20].map(arrivesAt)).toEqual([false, true])
})

test('A finished chapter does not request questions', async () => {
  const { asked, wait } = await watching(1, 1)
  await wait(1000)
  expect(asked()).toEqual([])
})

// Options 0 and 2 are right, whether marked with 1 or '1'. A missing right option fails as much as
// an added wrong one.
test.each([
  [[0, 2], true],
  [[0], false],
  [[0, 1, 2], false],
])('Of two right options, choosing %j is right: %s', (selected, verdict) => {
  const options = [1, 0, '1'].map((isright) => ({ content: '', isright }))
  expect(isRight(options, selected)).toBe(verdict)
})
