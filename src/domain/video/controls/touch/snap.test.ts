/*
 * Covers values outside the range, an offset minimum and decimal steps.
 */
import { expect, test } from 'vitest'
import { snap } from './snap'

// 17.9 lies 2.45 steps above 13, so it becomes 13 + 2 * 2.
test.each([
  [37, 0, 100, 10, 30],
  [-20, 0, 100, 10, 0],
  [140, 0, 100, 10, 100],
  [17.9, 13, 21, 2, 17],
  [0.3, 0, 100, 0.1, 0.3],
  [100, 0, 100, 0.1, 100],
])('%d between %d and %d in steps of %d is %d', (value, min, max, step, snapped) =>
  expect(snap(value, { min, max, step })).toBe(snapped),
)
