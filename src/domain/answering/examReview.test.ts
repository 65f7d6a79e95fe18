/*
 * Checks when a learner with 60 points may review an attempt, for each value of `seeExamInfo` and
 * with results hidden.
 */
import { expect, test } from 'vitest'
import { noRules } from './examConfig'
import { mayReview } from './examReview'

// Scores must be compared as numbers: as texts, '60' would count as more than '100'.
test.each([
  ['without rules', {}, false],
  ['once marked', { seeExamInfo: 1, examStatus: 3 }, true],
  ['while it waits for marking', { seeExamInfo: 1, examStatus: 2 }, false],
  ['where data are hidden', { seeExamInfo: 1, examStatus: 3, dataShow: 2 }, false],
  ['at the pass mark', { seeExamInfo: 2, passScore: '60' }, true],
  ['below a pass mark that is a longer text', { seeExamInfo: '2', passScore: '100' }, false],
  ['after the end', { seeExamInfo: 3, examEndTime: '2020-01-01 09:00:00' }, true],
  ['before the end', { seeExamInfo: 3, examEndTime: '2999-01-01 09:00:00' }, false],
  ['without an end', { seeExamInfo: 3 }, false],
  ['where it is never allowed', { seeExamInfo: 4, examEndTime: '2020-01-01 09:00:00' }, false],
])('a review with 60 points %s', (_when, rules, expected) => {
  // Each row replaces only the rules it names; the first keeps `seeExamInfo` at null, which
  // matches no case and so allows no review.
  expect(mayReview({ ...noRules(), ...rules }, '60')).toBe(expected)
})
