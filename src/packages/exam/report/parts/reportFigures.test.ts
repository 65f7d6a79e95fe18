/*
 * Checks the edge cases of the report's figures. With no answers the accuracy is 0 whatever
 * `rightNum` says, a missing total counts as 1, and 57 of 200, which is 28.5 percent, comes out as
 * 29.
 */
import { expect, test } from 'vitest'
import { accuracyOf, timeUsed, withCells } from './reportFigures'

test.each([
  [{ answerNum: 0, rightNum: 3, totalNum: 5 }, 0],
  [{ answerNum: 1, rightNum: 1 }, 100],
  [{ answerNum: 200, rightNum: 57, totalNum: 200 }, 29],
])('the accuracy of %o', (report, expected) => {
  expect(accuracyOf(report)).toBe(expected)
})

test('the time used leaves out hours and minutes that are 0', () => {
  expect([3725, 3605, 65, 5].map(timeUsed)).toEqual([
    '01时02分05秒',
    '01时05秒',
    '01分05秒',
    '05秒',
  ])
})

test('cells are numbered across all groups, even after one that does not show', () => {
  // Result 9 has no tone, so number 2 is used up without a cell. Result 0 does get a cell, only
  // without a tone.
  const groups = [[1, 9, 0], [3]].map((results) => ({
    name: '',
    questionItems: results.map((result) => ({ result })),
  }))
  expect(withCells(groups).flatMap(({ cells }) => cells)).toEqual([
    { itemOrder: 1, tone: 'green' },
    { itemOrder: 3, tone: undefined },
    { itemOrder: 4, tone: 'red' },
  ])
})
