/*
 * Checks the order of a timed exam's attempts, the wording of the time used and the count of open
 * questions.
 */
import { expect, test } from 'vitest'
import { listedAttempts, notDone, timeUsed } from './timedReport'

/**
 * The index serves as both id and day, so a higher id is a newer attempt.
 */
const history = [
  { userScore: '100', status: 1 },
  { userScore: '64', status: 2 },
  { userScore: '100', status: 1 },
  { userScore: '8', status: 2 },
].map((attempt, id) => ({ ...attempt, id, paperId: 1, createTime: `2027-03-0${id + 1} 09:00:00` }))

// Attempts 2 and 0 tie at 100, and the newer stays first. With examStatus 2, those with status 1
// drop out.
test.each([
  [{ examLog: 1, examStatus: 3 }, [3, 2, 1, 0]],
  [{ examLog: 2, examStatus: 3 }, [2, 0, 1, 3]],
  [{ examLog: 2, examStatus: 2 }, [1, 3]],
])('under %j the attempts are listed as %j', (rules, ids) => {
  expect(listedAttempts(history, rules).map(({ id }) => id)).toEqual(ids)
})

test('the time used counts minutes beyond the hour', () => {
  expect([125, 3725, 0].map(timeUsed)).toEqual(['02分05秒', '62分05秒', '0秒'])
})

// Without answerNum, 20 - (12 + 5) leaves 3.
test.each([
  ['where the school sends how many were answered', { answerNum: 20 }, 0],
  ['where it does not', {}, 3],
])('three partly right answers of twenty, %s', (_case, sent, open) => {
  expect(notDone({ questionNum: 20, rightNum: 12, errorNum: 5, ...sent })).toBe(open)
})
