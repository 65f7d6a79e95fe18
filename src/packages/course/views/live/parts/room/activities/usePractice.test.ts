/*
 * Plays the room's side of a quiz: it emits events and answers recorded calls by hand, to check
 * what `usePractice` keeps when they overlap.
 */
import { expect, test, vi } from 'vitest'
import { inClass } from '@tests/unit/liveClass'
import type { Callbacks } from '@/platform/live/liveSdk'
import { usePractice } from './usePractice'

const inQuiz = () => inClass(() => usePractice(() => {}))

test('The main button loads the options first, and submits an answer only once', async () => {
  const { part: quiz, calls } = inQuiz()
  const practice = { id: 'p1', type: 1, options: [{ id: 'o1', index: 'A' }] }
  // No quiz is loaded yet, so this fetches the options instead of submitting.
  void quiz.submit()
  const [asked] = calls
  ;(asked![1] as Callbacks).success({ data: { datas: { practice } } })
  // Lets the pending promise settle, which stores the quiz and frees the button.
  await vi.advanceTimersByTimeAsync(0)
  expect(quiz.practice.value).toEqual(practice)
  expect(calls).toHaveLength(1)

  quiz.chosen.value = ['o1']
  void quiz.submit()
  // The first hand-in is still unanswered, so this one is ignored.
  void quiz.submit()
  expect(calls.slice(1)).toMatchObject([['submitPractice', { practiceId: 'p1', options: 'o1' }]])
})

test('The end of a quiz leaves the one open that has replaced it', async () => {
  const { part: quiz, emit, calls } = inQuiz()
  emit('practice_publish', { practiceId: 'p1' })
  void quiz.fetch()
  emit('practice_publish', { practiceId: 'p2' })
  for (const end of ['practice_stop', 'practice_close']) emit(end, { practiceId: 'p1' })
  expect([quiz.show.value, quiz.isOver.value]).toEqual([true, false])

  // The answer to the request made for p1 arrives after p2 has replaced it, and must not bring p1
  // back.
  const late = { id: 'p1', type: 1, options: [] }
  ;(calls[0]![1] as Callbacks).success({ data: { datas: { practice: late } } })
  await vi.advanceTimersByTimeAsync(0)
  expect(quiz.practice.value).toBeUndefined()
  // Its publishing came while the line was lost.
  emit('practice_close', { practiceId: 'p3' })
  expect(quiz.show.value).toBe(false)
})
