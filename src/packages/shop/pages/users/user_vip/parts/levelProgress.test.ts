/*
 * Checks the filled share of the level bar at, between and beyond the thresholds.
 */
import { expect, test } from 'vitest'
import { levelProgress } from './levelProgress'

const five = [0, 100, 300, 600, 1000]

// Five levels have shares of 20 with dots at 10, 30, 50, 70 and 90. An experience of 200 is
// halfway from 100 to 300, so it gives 40.
test.each([
  [five, 0, 0, 10],
  [five, 100, 100, 30],
  [five, 200, 100, 40],
  [five, 1000, 1000, 90],
  [five, 1200, 1000, 100],
  [five, -5, undefined, 0],
  [[100, 300], 50, undefined, 12.5],
  [[], 50, undefined, 0],
])('Among the levels %j, an experience of %d', (thresholds, experience, current, widthLen) => {
  expect(levelProgress(thresholds, experience)).toEqual({ current, widthLen })
})
