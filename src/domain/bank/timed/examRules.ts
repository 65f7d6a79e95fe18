/*
 * Decides what a learner may do with a timed exam: start it, retake it, review an attempt or see
 * the ranking. Starting is judged from the row itself, while the other decisions read the merged
 * record that `examConfigOf` makes of a row and its rules. Codes are mostly compared loosely and
 * scores as numbers, because the service may send either as a text.
 */
import type { ExamType } from '@/domain/answering/answeringPath'
import { examStatus, showsResults, type ExamConfig } from '@/domain/answering/examConfig'
import type { Id } from '@/store/types'
import { readMoment } from '@/util/dates'
import type { TimingExam, TimingRules } from './timingExam'

const computersOnly = 2
/** The codes of `examLimit`. */
const attempts = { unlimited: 1, untilPassed: 2, counted: 3 }
/** The codes of `seeExamInfo` and `seeRanking`. */
const opens = { atOnce: 1, oncePassed: 2, afterEnd: 3 }
/**
 * A code of `seeInfo`.
 */
const verdictOnly = 2

/** The rules that the pages of an exam use. The row's own values override those in its rules. */
export function examConfigOf(row: TimingExam): TimingRules {
  // An order of [1, 2] becomes "1,2" in the new object, and the row keeps its array.
  const { examOrder } = row.rules
  return {
    ...row.rules,
    ...(Array.isArray(examOrder) && examOrder.length > 0 && { examOrder: examOrder.join() }),
    examMaxNum: row.examMaxNum ?? 0,
    answerDate: row.answerDate,
    examEndTime: row.endTime,
    examNum: row.examNum ?? 0,
    answerId: row.answerId,
    examStatus: row.status,
    timingId: row.timingId,
    paperId: row.paperId,
  }
}

/**
 * A missing score or pass mark counts as 0, so without a pass mark a learner passes even with no
 * score.
 */
export const isPass = ({ passScore }: TimingRules, score?: Id | null) =>
  Number(score ?? 0) >= Number(passScore ?? 0)

/** An exam without an end time never ends. */
function hasEnded({ examEndTime }: TimingRules) {
  const end = readMoment(examEndTime)
  return !!end && Date.now() >= end.getTime()
}

/** Does not check the end of the exam, because the service enforces that. */
export function startExamBtn({ status, examNum, startTime, rules }: TimingExam, now: number) {
  // A waiting exam must have no attempts yet. One in progress can be resumed whatever its count.
  const isDue = status == examStatus.waiting ? !Number(examNum) : status == examStatus.inProgress
  // Without a start time the exam counts as begun.
  const hasBegun = now >= (readMoment(startTime)?.getTime() ?? 0)
  return isDue && hasBegun && rules.equipment != computersOnly
}

export function mayRetake(rules: TimingRules, score?: Id | null) {
  const { examLimit } = rules
  if (hasEnded(rules) || rules.equipment == computersOnly) return false
  // With 2 of 3 attempts used this holds, with 3 of 3 it does not. A missing figure becomes NaN,
  // which makes it false.
  const hasAttemptsLeft = Number(rules.examNum) < Number(rules.examMaxNum)
  // After a failure only a counted limit can forbid another attempt, so a missing limit allows it.
  if (rules.examStatus == examStatus.failed) return examLimit != attempts.counted || hasAttemptsLeft
  if (rules.examStatus != examStatus.passed) return false
  // The score decides here, not the status: 59 points against a pass mark of 60 still allow a
  // retake.
  if (examLimit == attempts.untilPassed) return !isPass(rules, score)
  return examLimit == attempts.unlimited || (examLimit == attempts.counted && hasAttemptsLeft)
}

/**
 * Merges first, because `mayRetake` expects the status, the attempts and the end among the rules.
 */
export const reformBtn = (row: TimingExam) => mayRetake(examConfigOf(row), row.userScore)

/** Whether a learner with this score may review their attempts. */
export function mayReview(rules: ExamConfig, score?: Id | null) {
  if (!showsResults(rules)) return false
  // Under this code an attempt stays closed while it waits for marking.
  if (rules.seeExamInfo == opens.atOnce) return rules.examStatus != examStatus.marking
  if (rules.seeExamInfo == opens.oncePassed) return isPass(rules, score)
  return rules.seeExamInfo == opens.afterEnd && hasEnded(rules)
}

export const reviewMode = ({ seeInfo }: ExamConfig): ExamType =>
  seeInfo == verdictOnly ? 'paperOnlyError' : 'paperLookAnalysis'

export function showsRanking(rules: ExamConfig, score?: Id | null) {
  if (!showsResults(rules)) return false
  if (rules.seeRanking == opens.oncePassed) return isPass(rules, score)
  // Unlike a review, the ranking does not wait for marking. An unknown code shows nothing.
  return rules.seeRanking == opens.atOnce || (rules.seeRanking == opens.afterEnd && hasEnded(rules))
}
