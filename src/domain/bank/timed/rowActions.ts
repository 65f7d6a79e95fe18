import { keepExamConfig } from '@/domain/answering/examConfig'
import { openOnce, pagePath, type PagePath } from '@/platform/pages'
import type { Id } from '@/store/types'
import { examConfigOf } from './examRules'
import { examStatus, type TimingExam } from './timingExam'

const timedPath = (path: PagePath, id?: Id | null) =>
  pagePath(path, { type: 1, id, isOriginal: 0, filterType: '' })

/** The detail page of an exam's paper, which starts the attempt or goes on with it. */
export const timedPaperPath = (paperId?: Id | null) =>
  timedPath('/packages/exam/examInfo/examInfo', paperId)

export const timedResultPath = (paperId?: Id | null) =>
  timedPath('/packages/exam/examRankingInfo/examRankingInfo', paperId)

export function goToExam(row: TimingExam) {
  keepExamConfig(examConfigOf(row))
  void openOnce(timedPaperPath(row.paperId))
}

/** Leads to the result first; the next attempt begins from there. */
export function retest(row: TimingExam) {
  keepExamConfig(examConfigOf(row))
  void openOnce(timedResultPath(row.paperId))
}

export const hasResult = ({ status }: Pick<TimingExam, 'status'>) =>
  [examStatus.marking, examStatus.passed, examStatus.failed].some((code) => code == status)

/** A tap on the row beside its buttons. */
export function previewData(row: TimingExam) {
  if (hasResult(row)) retest(row)
  else if (row.status != examStatus.absent) keepExamConfig(examConfigOf(row))
}
