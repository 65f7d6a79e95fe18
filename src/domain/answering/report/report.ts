import { callById } from '@/request/school/calls'
import type { Id } from '@/store/types'
import type { PastAttempt } from '../paper'

export interface ReportGroup {
  name: string
  notNum?: number | null
  wrongNum?: number | null
  partNum?: number | null
  /** The number of right answers. */
  replyNum?: number | null
  questionItems?: { result?: number | null }[] | null
}

export interface TimingAttempt extends PastAttempt {
  /** 1 if marked, 2 if waiting for it. */
  status?: Id | null
  questionNum?: number | null
  answerNum?: number | null
  rightNum?: number | null
  errorNum?: number | null
}

export interface PaperReport {
  /** The paper, or the chapter. */
  paperId?: Id | null
  paperName?: string
  /** 0 if the service says that the attempt is still open. */
  isEnd?: number | null
  createTime?: string | null
  /** In seconds. */
  answerTime?: number | null
  userScore?: Id | null
  paperScore?: Id | null
  totalNum?: number | null
  answerNum?: number | null
  rightNum?: number | null
  partNum?: number | null
  errorNum?: number | null
  notNum?: number | null
  items?: ReportGroup[] | null
}

/** These fields come only for a timed exam, and cover all attempts at it. */
export interface TimedReport extends PaperReport {
  /** The paper's total points. */
  score?: Id | null
  /** The learner's `examStatus`. */
  status?: Id | null
  history?: TimingAttempt[] | null
}

export const getReport = callById<TimedReport>('/api-pro/exam/paper/getReport')
export const getChapterReport = callById<PaperReport>('/api-pro/exam/know/getReport')
