import { examStatus, type ExamConfig } from '@/domain/answering/examConfig'
import { newestFirst, type PastAttempt } from '@/domain/answering/paper'
import { calculatePercentage } from '@/domain/answering/report/percentage'
import type { PaperReport } from '@/domain/answering/report/report'
import type { Id } from '@/store/types'
import { getNoteTime } from '@/util/noteTime'

export interface TimingAttempt extends PastAttempt {
  /** 1 if marked, 2 if waiting for it. */
  status?: Id | null
  questionNum?: number | null
  answerNum?: number | null
  rightNum?: number | null
  errorNum?: number | null
}

export interface TimedReport extends PaperReport {
  /** The paper's total points. */
  score?: Id | null
  /** The learner's `examStatus`. */
  status?: Id | null
  history?: TimingAttempt[] | null
}

const scoreOf = ({ userScore }: TimingAttempt) => Number(userScore ?? 0)

/** The attempts in the order of the list. The result page features the first one. */
export function listedAttempts(
  history: TimingAttempt[],
  rules: Pick<ExamConfig, 'examStatus' | 'examLog'>,
) {
  const attempts = newestFirst(
    history.filter(({ status }) => rules.examStatus != examStatus.marking || status != 1),
  )
  return rules.examLog == 1 ? attempts : attempts.toSorted((a, b) => scoreOf(b) - scoreOf(a))
}

export const accuracyOf = ({ answerNum, rightNum, questionNum }: Partial<TimingAttempt>) =>
  answerNum === 0 ? 0 : calculatePercentage(rightNum, questionNum || 1)

/** Includes the partly right answers. */
export const notDone = ({ questionNum, rightNum, errorNum }: Partial<TimingAttempt>) =>
  (questionNum ?? 0) - (rightNum ?? 0) - (errorNum ?? 0)

export const timeUsed = (seconds?: number | null) =>
  seconds ? `${getNoteTime(seconds).replace(':', '分')}秒` : '0秒'
