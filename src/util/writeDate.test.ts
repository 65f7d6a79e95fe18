/*
 * Checks patterns, padding and the moments that give an empty text. 0 is among these, as it counts
 * as no moment rather than as 1970.
 */
import { expect, test } from 'vitest'
import { writeDate } from './writeDate'

/**
 * Months count from 0, so 4 is May.
 */
const fifthOfMay = new Date(2027, 4, 5, 9, 7, 3)

test.each([
  [fifthOfMay, undefined, '2027-05-05'],
  [fifthOfMay.getTime(), 'YYYY年MM月DD日 HH:mm:ss', '2027年05月05日 09:07:03'],
  ['2027-05-05 09:07:03', 'M月D日 HH:mm', '5月5日 09:07'],
  ['待定', undefined, ''],
  [Number.NaN, undefined, ''],
  [0, undefined, ''],
  [null, undefined, ''],
])('%s by %s is "%s"', (moment, pattern, text) => {
  expect(writeDate(moment, pattern)).toBe(text)
})
