/*
 * Checks the rules of timed exams as tables of cases: which button a row offers, who may review an
 * attempt and who sees the ranking. Two more tests cover how a row and its rules merge into the
 * stored record, and how unreadable rules are treated. The cases often differ from a neighbour in
 * one value, so that a failure points at a single condition.
 */
import { expect, test } from 'vitest'
import { noRules } from '@/domain/answering/examConfig'
import { examConfigOf, mayReview, reformBtn, showsRanking, startExamBtn } from './examRules'
import { readExam, type TimingExam, type TimingRules } from './timingExam'

/**
 * So far from the present that the tests need no fake clock.
 */
const [past, future] = ['2001-03-05 09:00:00', '2999-03-05 09:00:00']
const names = { timingId: 7, paperId: 70, examName: '统考' }
/**
 * By default the exam can be started now: it is waiting, has no attempts, has begun and has not
 * ended. The rules are a separate argument, so that a case can change one and keep the others.
 */
const exam = (row: Partial<TimingExam>, rules: TimingRules = {}): TimingExam => ({
  ...names,
  status: 1,
  examNum: 0,
  examMaxNum: 3,
  startTime: past,
  endTime: future,
  rules: { examLimit: 1, equipment: 1, passScore: 60, ...rules },
  ...row,
})

// An empty start time counts as begun, and a past end does not stop a start. An exam in progress,
// status 6, can be resumed even with 3 of 3 attempts used. Without an `examLimit`, a failed exam
// can be retaken but a passed one cannot.
test.each<[Partial<TimingExam>, TimingRules, string]>([
  [{}, {}, 'start'],
  [{ startTime: '', endTime: past }, {}, 'start'],
  [{ startTime: future }, {}, 'none'],
  [{ examNum: 1 }, {}, 'none'],
  [{ status: 6, examNum: 3 }, {}, 'start'],
  [{ status: 6 }, { equipment: 2 }, 'none'],
  [{ status: 2 }, {}, 'none'],
  [{ status: 5 }, {}, 'none'],
  [{ status: 3, endTime: null }, {}, 'retake'],
  [{ status: 3, userScore: '100' }, { examLimit: 2, passScore: '60' }, 'none'],
  [{ status: 3, userScore: 59 }, { examLimit: 2 }, 'retake'],
  [{ status: 3, examNum: 2 }, { examLimit: 3 }, 'retake'],
  [{ status: 3, examNum: 3 }, { examLimit: 3 }, 'none'],
  [{ status: 3 }, { examLimit: null }, 'none'],
  [{ status: 4 }, { examLimit: null }, 'retake'],
  [{ status: 4, examNum: 2 }, { examLimit: 3 }, 'retake'],
  [{ status: 4, examNum: 3 }, { examLimit: 3 }, 'none'],
  [{ status: 4, endTime: past }, {}, 'none'],
  [{ status: 4 }, { equipment: 2 }, 'none'],
])('an exam with %j under %j offers: %s', (row, rules, button) => {
  const offered = exam(row, rules)
  // Compares both buttons at once, so a case also fails if the row offers the two together.
  expect([startExamBtn(offered, Date.now()), reformBtn(offered)]).toEqual([
    button === 'start',
    button === 'retake',
  ])
})

test('the stored record prefers the row’s values to those of its rules, and leaves the row as it was', () => {
  // These values also stand in the row or are set by it. The row's `examNum` of 0 must win over
  // the 9 here, so 0 may not be taken for a missing value.
  const stale = { examNum: 9, answerId: 9, timingId: 9, paperId: 9, examEndTime: past }
  const row = exam({ answerId: 5, status: 4 }, { ...stale, examOrder: [1, 2], suggestTime: 90 })
  expect(examConfigOf(row)).toMatchObject({
    timingId: 7,
    paperId: 70,
    examNum: 0,
    answerId: 5,
    examStatus: 4,
    examEndTime: future,
    examOrder: '1,2',
    suggestTime: 90,
  })
  // Joining the order must happen in the copy. An empty order stays an array.
  expect(row.rules.examOrder).toEqual([1, 2])
  expect(examConfigOf(exam({}, { examOrder: [] })).examOrder).toEqual([])
})

// The third text is broken JSON. The last one parses, but to an array and not to an object of
// rules.
test.each([null, '', '{"examLimit":', '[1]'])('the rules %j are read as none', (rules) => {
  expect(readExam({ ...names, status: 1, rules }).rules).toEqual({})
})

// The score of 60 meets a pass mark of 60 but not one of 61. Code 3 needs an end that has passed,
// and the unknown code 4 shows nothing even then.
test.each<[TimingRules, boolean]>([
  [{ seeRanking: 1 }, true],
  [{ seeRanking: 1, dataShow: 2 }, false],
  [{ seeRanking: 2, passScore: 60 }, true],
  [{ seeRanking: 2, passScore: 61 }, false],
  [{ seeRanking: 3, examEndTime: past }, true],
  [{ seeRanking: 3, examEndTime: future }, false],
  [{ seeRanking: 3 }, false],
  [{ seeRanking: 4, examEndTime: past }, false],
])('under %j a score of 60 sees the ranking: %s', (rules, shows) => {
  expect(showsRanking({ ...noRules(), ...rules }, 60)).toBe(shows)
})

// Compared as texts, "60" would be above "100", so that case fails unless the marks are compared
// as numbers.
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
  expect(mayReview({ ...noRules(), ...rules }, '60')).toBe(expected)
})
