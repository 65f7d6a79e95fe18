import type { Id } from '@/store/types'
import { readMoment } from '@/util/dates'
import type { ExamType } from './answeringPath'
import type { ExamConfig } from './examConfig'

/** Whether a learner with this score may review the attempts at a timed exam. */
export function mayReview(rules: ExamConfig, score?: Id | null): boolean {
  if (rules.dataShow == 2) return false
  if (rules.seeExamInfo == 1) return rules.examStatus != 2
  if (rules.seeExamInfo == 2) return Number(score ?? 0) >= Number(rules.passScore)
  return rules.seeExamInfo == 3 && hasEnded(rules)
}

/** An exam without an end time never ends. */
export function hasEnded({ examEndTime }: Pick<ExamConfig, 'examEndTime'>) {
  const end = readMoment(examEndTime)
  return !!end && Date.now() >= end.getTime()
}

export const reviewMode = ({ seeInfo }: ExamConfig): ExamType =>
  seeInfo == 2 ? 'paperOnlyError' : 'paperLookAnalysis'
