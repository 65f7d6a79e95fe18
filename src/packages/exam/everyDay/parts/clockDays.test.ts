/*
 * Fixes the clock late in the evening of 3 March 2027 to check the labels and order of the strip.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { stripOf } from './clockDays'

afterEach(() => void vi.useRealTimers())

test('days are named by their date, and only those of the last two weeks', () => {
  // 18 February is 13 days back and gets a weekday; 17 February is 14 back and gets none.
  vi.setSystemTime(new Date(2027, 2, 3, 23, 30))
  const days = ['2027-03-04', '2027-03-03', '2027-02-28', '2027-02-18', '2027-02-17', null!]
  expect(stripOf(days.map((day) => ({ day })))).toEqual([
    { day: '2027-02-17' },
    { day: '2027-02-18', week: '周四' },
    { day: '2027-02-28', week: '周日' },
    { day: '2027-03-03', week: '今天' },
    { day: '2027-03-04' },
  ])
})
