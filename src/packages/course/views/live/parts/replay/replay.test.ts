/*
 * Pins down the time text, the seek handle with its bar, and the records of a replay. `inClass`
 * runs a composable and hands back its result, the calls that reached the player and, for events,
 * an `emit`. Time moves only by the fake timers, so each wait in a test stands against a delay in
 * `useProgress` or the chat feed.
 */
import { expect, test, vi } from 'vitest'
import { inClass } from '@tests/unit/liveClass'
import { timeText } from './timeText'
import { useProgress } from './useProgress'
import { useRecords } from './useRecords'

test('Hours only show from the first one on', () => {
  // Parts of a second are cut off, not rounded. 360075 seconds are 100 hours and 75 seconds, so
  // the hours may grow beyond two digits.
  const texts = [59.9, 60, 3599, 3600, 360_075].map(timeText)
  expect(texts).toEqual(['00:59', '01:00', '59:59', '01:00:00', '100:01:15'])
})

test('The handle stays where it was released, and only the last of two quick drags seeks', () => {
  const { part: progress, calls } = inClass(useProgress)
  progress.timeupdate({ currentTime: 20, duration: 200 })
  progress.release(80)
  // This is 100 ms short of the 1500 ms delay, so `hold` still cancels the first seek. The handle
  // then stays at 80, although 22 of 200 seconds would put it at 11.
  vi.advanceTimersByTime(1400)
  progress.hold()
  progress.timeupdate({ currentTime: 22, duration: 200 })
  vi.advanceTimersByTime(3000)
  expect([progress.currentTime, progress.percent, calls]).toEqual([22, 80, []])

  progress.release(50)
  vi.advanceTimersByTime(1500)
  // Half of the 200 seconds is 100.
  expect(calls).toEqual([['pause'], ['seek', 100], ['play']])
  progress.timeupdate({ currentTime: 210, duration: 200 })
  expect(progress).toMatchObject({ currentTime: 200, percent: 100 })
})

test.each([
  { how: 'a tap', detail: 1, isOpen: false },
  { how: 'a click without a pointer', detail: 0, isOpen: true },
])('The bar that $how has opened is open a minute later: $isOpen', ({ detail, isOpen }) => {
  const { part: progress } = inClass(useProgress)
  progress.timeupdate({ currentTime: 20, duration: 200 })
  progress.bindControl({ detail })
  progress.release(50)
  // The release seeks after 1.5 seconds and hides the bar 6 seconds later, unless `detail` was 0.
  vi.advanceTimersByTime(60_000)
  expect(progress.toggleControl).toBe(isOpen)
  if (isOpen) progress.bindControl({ detail })
  vi.advanceTimersByTime(60_000)
  expect(progress.toggleControl).toBe(false)
})

test('A drag before the length is known seeks nothing', () => {
  const { part: progress, calls } = inClass(useProgress)
  progress.hold()
  progress.release(50)
  vi.runAllTimers()
  expect([calls, progress.percent, progress.progressActive]).toEqual([[], 0, true])
})

test('A recording shows the last fifty messages, and the published questions of the viewer’s group', () => {
  const { part, emit } = inClass(() => useRecords({ id: 'me', groupid: 'A' }))
  const many = Array.from({ length: 60 }, (_, number) => ({ msg: `${number}` }))
  // The viewer's own message makes 61 with the sixty numbered ones, so the last fifty begin at
  // '11'. The other one with status 1 stays out.
  emit('chat_msg_sync', [...many, { userid: 'me', status: '1' }, { status: '1' }])
  vi.advanceTimersByTime(1000)
  expect([part.chat.value.length, part.chat.value[0]?.msg]).toEqual([50, '11'])

  emit('questions_info', null)
  expect(part.qaData.value).toEqual([])
  const values = (records: object[]) => records.map((value) => ({ value }))
  // Answers may come before their questions. Number 9 has no question and is dropped.
  emit('answers_info', values([1, 2, 9].map((questionId) => ({ questionId, content: '答' }))))
  emit(
    'questions_info',
    values([{ id: 1, isPublish: 1, time: 75 }, { id: 2 }, { id: 3, isPublish: 1, groupId: 'B' }]),
  )
  expect(part.qaData.value).toMatchObject([{ time: '01:15', answers: [{ answer: '答' }] }])
})
