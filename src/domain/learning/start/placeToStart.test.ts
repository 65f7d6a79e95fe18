import { expect, test } from 'vitest'
import { placeToStart } from './placeToStart'

const link = { replay: '0', playTime: '345' }

test.each([
  ['course', [600, 600, 100], 598],
  ['course', [599, 600, 99], 599],
  ['course', [1, 1, 100], 0],
  ['play', [300, 320, 95], 290],
  ['play', [300, 334, 90], 300],
  ['play', [6, 6, 100], 0],
  ['offline', [600, 600, 100], 0],
  ['offline', [599, 600, 99], 599],
] as const)('The %s page goes on from %j at %i', (page, reached, second) => {
  const [playTime, totalTime, playProcess] = reached
  const record = { playTime, totalTime, playProcess }
  expect(placeToStart(page, record, { link })).toBe(second)
  expect(placeToStart(page, record, { second: 0, link })).toBe(0)
})

test.each([
  ['at its beginning', {}, 0],
  ['at the second of a link', { link }, 345],
  ['at its beginning for a link to a finished one', { link: { ...link, replay: '1' } }, 0],
  ['at its beginning for a broken link', { link: { ...link, playTime: 'x' } }, 0],
  ['at a note, whatever the link says', { link, second: 75 }, 75],
])('A chapter without a record begins %s', (_, opening, second) => {
  expect(placeToStart('play', undefined, opening)).toBe(second)
})
