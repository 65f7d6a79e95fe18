/*
 * Checks how the services' dates are read, counted in days and shown. `readDate` takes a text as
 * the phone's local time and `readMoment` as China's, eight hours ahead of UTC, but a text that
 * names its zone is the same moment for both. Fake timers let the day count start from a chosen
 * date.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { dayCount, readDate, readMoment, serviceMidnight, withoutSeconds } from './dates'

beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())

/**
 * Months count from 0, so 4 is May.
 */
const nineOClock = new Date(2024, 4, 1, 9)

test.each([
  ['2024-05-01 09:00:00', nineOClock],
  ['2024/05/01 09:00', nineOClock],
  ['2024-05-01T09:00:00', nineOClock],
  ['2024-05-01', new Date(2024, 4, 1)],
  ['2024-05-01 09:00:00.000', nineOClock],
  ['2024.05.01', new Date(2024, 4, 1)],
  ['2024.05.17', new Date(2024, 4, 17)],
  ['2024-05-01T09:00:00.000Z', new Date(Date.UTC(2024, 4, 1, 9))],
  ['待定', undefined],
  ['', undefined],
  [undefined, undefined],
])('%s is read in local time', (text, date) => {
  expect(readDate(text)).toEqual(date)
})

// 09:00 in China is 01:00 UTC. 07:30 there is still 23:30 UTC on the day before.
test.each([
  ['2024-05-01 09:00:00', Date.UTC(2024, 4, 1, 1)],
  ['2024/05/01 07:30', Date.UTC(2024, 3, 30, 23, 30)],
  ['2024-05-01', Date.UTC(2024, 3, 30, 16)],
  ['2024-05-01T09:00:00.000Z', Date.UTC(2024, 4, 1, 9)],
  ['待定', undefined],
  [null, undefined],
])('%s is a moment in China', (text, moment) => {
  expect(readMoment(text)?.getTime()).toBe(moment)
})

test('For the services, a new day begins at midnight in China', () => {
  // 16:00 UTC on 31 January is midnight of 1 February in China.
  const midnight = Date.UTC(2027, 0, 31, 16)
  const day = 24 * 3_600_000
  expect([midnight - 1, midnight, midnight + day - 1].map(serviceMidnight)).toEqual([
    midnight - day,
    midnight,
    midnight,
  ])
})

// Dates count, not hours: one minute across midnight gives 1, and so do nearly 47 hours from 28
// February to 1 March.
test.each([
  ['a minute before midnight', '2027-01-31 23:59:00', '2027-02-01 00:00:00', 1],
  ['a whole day and more within two dates', '2027-02-28 00:01:00', '2027-03-01 23:00:00', 1],
  ['over a leap day', '2028-02-28 12:00:00', '2028-03-01', 2],
  ['on the day itself', '2027-05-01 08:00:00', '2027-05-01 20:00:00', 0],
  ['on the day itself, later', '2027-05-01 21:00:00', '2027-05-01 20:00:00', 0],
  ['when it is past', '2027-05-03 00:00:00', '2027-05-01', undefined],
  ['beyond a thousand', '2024-01-01 12:00:00', '2027-01-01', 1096],
  ['without a date', '2027-05-01 08:00:00', null, undefined],
])('Counts the days until an exam %s', (_, now, exam, days) => {
  vi.setSystemTime(readDate(now)!)
  expect(dayCount(exam)).toBe(days)
})

// Times with a zone are shown in China's time, so 23:30 UTC becomes 07:30 on the next day. An
// impossible month stays as written.
test.each([
  ['2024-05-01 09:00:00', '2024-05-01 09:00'],
  ['2024-05-01 09:00:10 - 2024-05-02 10:30:59', '2024-05-01 09:00 - 2024-05-02 10:30'],
  ['2024-05-01 09:00', '2024-05-01 09:00'],
  ['2024-05-01T09:00:00', '2024-05-01 09:00'],
  ['2024-04-30T23:30:00.000Z', '2024-05-01 07:30'],
  ['2024-05-01T09:00:00.000+0800', '2024-05-01 09:00'],
  ['2024-13-01T09:00', '2024-13-01T09:00'],
  ['永久有效', '永久有效'],
  [1714525200 as unknown as string, '1714525200'],
  [null, ''],
])('%s shows as "%s"', (text, shown) => {
  expect(withoutSeconds(text)).toBe(shown)
})
