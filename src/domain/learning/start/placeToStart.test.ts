/*
 * Checks the starting second for chapters with and without a record, and which of record, link and
 * explicit second takes precedence.
 */
import { expect, test } from 'vitest'
import { placeToStart } from './placeToStart'

const link = { replay: '0', playTime: '345' }

// Columns are the page, the record, the second for an automatic start and the one for a tap. At 95
// percent, 300 becomes 290, but exactly 90 stays at 300. 1 - 2 and 6 - 10 are raised to 0.
test.each([
  ['course', [600, 600, 100], 598, 0],
  ['course', [599, 600, 99], 599, 599],
  ['course', [1, 1, 100], 0, 0],
  ['play', [300, 320, 95], 290, 290],
  ['play', [300, 334, 90], 300, 300],
  ['play', [590, 600, 98, 1], 580, 0],
  ['play', [60, 600, 10, 1], 60, 60],
  ['play', [6, 6, 100], 0, 0],
] as const)(
  'The %s page begins with %j at %i, and a tap at %i',
  (page, reached, second, tapped) => {
    const [playTime, totalTime, playProcess, playEnd = 0] = reached
    const record = { playTime, totalTime, playProcess, playEnd }
    expect(placeToStart(page, record, { link, isAutomatic: true })).toBe(second)
    expect(placeToStart(page, record)).toBe(tapped)
    // An explicit 0 counts as a given second, so it beats both the record and the link.
    expect(placeToStart(page, record, { second: 0, link })).toBe(0)
  },
)

test.each([
  ['at its beginning', {}, 0],
  ['at the second of a link', { link }, 345],
  ['at its beginning for a link to a finished one', { link: { ...link, replay: '1' } }, 0],
  ['at its beginning for a broken link', { link: { ...link, playTime: 'x' } }, 0],
  ['at a note, whatever the link says', { link, second: 75 }, 75],
])('A chapter without a record begins %s', (_, opening, second) => {
  expect(placeToStart('play', undefined, opening)).toBe(second)
})
