/*
 * Checks that seconds are rounded down and padded, and that 3725 gives 62 minutes, not an hour.
 */
import { expect, test } from 'vitest'
import { getNoteTime } from './noteTime'

test.each([
  [5.9, '00:05'],
  [59, '00:59'],
  [600, '10:00'],
  [3725, '62:05'],
])('%s seconds are %s', (seconds, text) => {
  expect(getNoteTime(seconds)).toBe(text)
})
