import {
  examStatus,
  hasResult,
  keepExamConfig,
  type ExamConfig,
} from '@/domain/answering/examConfig'
import { openOnce, pagePath, type PagePath } from '@/platform/pages'
import { examConfigOf } from './examRules'
import type { TimingExam } from './timingExam'

type Exam = Partial<Pick<ExamConfig, 'paperId' | 'timingId'>>

const timedPath = (path: PagePath, { paperId, timingId }: Exam) =>
  pagePath(path, { type: 1, id: paperId, timingId, isOriginal: 0, filterType: '' })

/** The detail page of an exam's paper, which starts or continues the attempt. */
export const timedPaperPath = (exam: Exam) => timedPath('/packages/exam/examInfo/examInfo', exam)

export const timedResultPath = (exam: Exam) =>
  timedPath('/packages/exam/examRankingInfo/examRankingInfo', exam)

export function goToExam(row: TimingExam) {
  keepExamConfig(examConfigOf(row))
  void openOnce(timedPaperPath(row))
}

/** Opens the result first, from which the learner starts the next attempt. */
export function retest(row: TimingExam) {
  keepExamConfig(examConfigOf(row))
  void openOnce(timedResultPath(row))
}

/** Handles a tap on the row outside its buttons. */
export function previewData(row: TimingExam) {
  if (hasResult(row.status)) retest(row)
  else if (row.status != examStatus.absent) keepExamConfig(examConfigOf(row))
}
