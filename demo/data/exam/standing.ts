/*
 * Works out where a learner stands in a timed exam and whether another attempt may start. Nothing
 * is stored: each call derives the state from the learner's attempts, the exam's rules and the
 * current time. `obstacleTo` builds on `standingIn` and gives the first reason that applies.
 */
import { now } from '../../dates'
import type { Learner } from './learner'
import type { TimedExam } from './timedExams'

export const examStatus = {
  waiting: 1,
  marking: 2,
  passed: 3,
  failed: 4,
  absent: 5,
  inProgress: 6,
} as const

/** A learner's state in a timed exam. The exam's row shows all of it except `attempts`. */
export function standingIn(learner: Learner, exam: TimedExam) {
  const attempts = learner.attempts.filter(({ timingId }) => timingId === exam.timingId)
  const latest = attempts.at(-1)
  const maxUserScore = Math.max(0, ...attempts.map(({ userScore }) => userScore))
  // With scores of 80 and then 50 and a pass mark of 60, `examLog` 1 counts the 50 and fails;
  // otherwise the 80 counts and passes.
  const userScore = exam.rules.examLog === 1 ? (latest?.userScore ?? 0) : maxUserScore

  function status() {
    if (!latest) return now() > exam.endTime ? examStatus.absent : examStatus.waiting
    if (!latest.isEnd) return examStatus.inProgress
    if (latest.status === 2) return examStatus.marking
    return userScore >= exam.rules.passScore ? examStatus.passed : examStatus.failed
  }
  return {
    attempts,
    status: status(),
    examNum: attempts.length,
    answerId: latest?.id ?? null,
    answerDate: latest?.createTime ?? null,
    userScore,
    maxUserScore,
  }
}

/** Why the learner cannot start another attempt. */
export function obstacleTo(learner: Learner, exam: TimedExam): string | undefined {
  const { status, examNum } = standingIn(learner, exam)
  const { examLimit, equipment } = exam.rules
  if (now() < exam.startTime) return '考试尚未开始'
  if (now() > exam.endTime) return '考试已结束'
  if (equipment === 2) return '请在电脑上参加本场考试'
  if (examLimit === 2 && status === examStatus.passed) return '考试已及格，不能重考'
  // `examMaxNum` is 0 under the other limits, so it may only be compared here.
  if (examLimit === 3 && examNum >= exam.examMaxNum) return '考试次数已用完'
  return undefined
}
