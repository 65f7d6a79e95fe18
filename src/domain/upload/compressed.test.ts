/*
 * Checks how far pictures of various shapes are shrunk.
 */
import { expect, test } from 'vitest'
import { scaleOf } from './compressed'

test.each([
  ['a photo', 4000, 3000, 1920, 1440],
  ['a long screenshot', 1080, 9600, 1080, 9600],
  ['a longer one than phones draw', 1080, 20_000, 930, 17_213],
  ['a wide panorama', 12_000, 3000, 4320, 1080],
  ['a narrow strip', 300, 4000, 300, 4000],
])('%s of %i × %i is sent as %i × %i', (_what, width, height, ...sent) => {
  // One factor serves both sides: 0.48 turns 4000 × 3000 into 1920 × 1440.
  const scale = scaleOf({ width, height })
  expect([width, height].map((side) => Math.round(side * scale))).toEqual(sent)
})
