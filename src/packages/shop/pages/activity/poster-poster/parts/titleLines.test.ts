/*
 * Checks the split at the limits of its length rule; at 41 characters, only five of the six dots
 * fit.
 */
import { expect, test } from 'vitest'
import { titleLines } from './titleLines'

test.each([
  [20, 20, 0, ''],
  [21, 19, 2, ''],
  [40, 19, 21, ''],
  [41, 19, 17, '.....'],
  [60, 19, 17, '......'],
])('A title of %d characters stands as %d and %d%s', (length, first, second, dots) => {
  expect(titleLines('书'.repeat(length))).toEqual(['书'.repeat(first), '书'.repeat(second) + dots])
})
