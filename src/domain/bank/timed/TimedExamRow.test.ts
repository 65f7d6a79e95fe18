/*
 * Mounts a row just before its exam starts and lets a fake clock pass the start, without changing
 * the row.
 */
import { createApp, h, nextTick } from 'vue'
import { expect, test, vi } from 'vitest'
import TimedExamRow from './TimedExamRow.vue'

test('A learner who waits for an exam gets its button when it starts', async () => {
  // One second before the start, in UTC+8.
  vi.useFakeTimers({ now: new Date('2027-03-03T08:59:59+08:00') })
  const row = { timingId: 7, paperId: 70, examName: '统考', status: 1, rules: {} }
  const place = document.createElement('div')
  const app = createApp(() =>
    h(TimedExamRow, {
      row: { ...row, startTime: '2027-03-03 09:00:00' },
      startLabel: '去考试',
      retakeLabel: '重考',
    }),
  )
  app.mount(place)
  expect(place.textContent).not.toContain('去考试')
  vi.advanceTimersByTime(1000)
  // Vue updates the page asynchronously, so the button appears only after this tick.
  await nextTick()
  expect(place.textContent).toContain('去考试')
  app.unmount()
  vi.useRealTimers()
})
