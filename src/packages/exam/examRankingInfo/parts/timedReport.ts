import { examStatus, featuresNewest, type ExamConfig } from '@/domain/answering/examConfig'
import { newestFirst } from '@/domain/answering/paper'
import { calculatePercentage } from '@/domain/answering/report/percentage'
import type { TimingAttempt } from '@/domain/answering/report/report'
import { getNoteTime } from '@/util/noteTime'

const scoreOf = ({ userScore }: TimingAttempt) => Number(userScore ?? 0)

/** The attempts in the order of the list. The result page features the first one. */
export function listedAttempts(
  history: TimingAttempt[],
  rules: Pick<ExamConfig, 'examStatus' | 'examLog'>,
) {
  const attempts = newestFirst(
    history.filter(({ status }) => rules.examStatus != examStatus.marking || status != 1),
  )
  return featuresNewest(rules) ? attempts : attempts.toSorted((a, b) => scoreOf(b) - scoreOf(a))
}

export const accuracyOf = ({ answerNum, rightNum, questionNum }: Partial<TimingAttempt>) =>
  answerNum === 0 ? 0 : calculatePercentage(rightNum, questionNum || 1)

/** Some schools do not send how many were answered. Partly right answers then count as not done. */
export const notDone = (attempt: Partial<TimingAttempt>) =>
  (attempt.questionNum ?? 0) -
  (attempt.answerNum ?? (attempt.rightNum ?? 0) + (attempt.errorNum ?? 0))

export const timeUsed = (seconds?: number | null) =>
  seconds ? `${getNoteTime(seconds).replace(':', '分')}秒` : '0秒'
