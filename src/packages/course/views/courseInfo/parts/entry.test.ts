/*
 * Checks how values from the page's address are normalised: the texts "undefined" and "null" count
 * as absent, and a lecture record needs a value other than "0".
 */
import { expect, test } from 'vitest'
import { readEntry } from './entry'

test.each(['0', '', 'undefined', undefined])('%j is no lecture record', (isFromLectureRecord) => {
  expect(readEntry({ isFromLectureRecord }, true).isFromLectureRecord).toBe(false)
})

test('A value that only says "undefined" or "null" is not sent on', () => {
  const entry = readEntry({ id: '12', goodsId: 'undefined', mealId: 'null', tabIndex: 'undefined' })
  expect(entry).toMatchObject({
    courseId: '12',
    goodsId: undefined,
    mealId: undefined,
    tabIndex: 0,
  })
})
