import { callById } from '@/request/school/calls'
import type { Id } from '@/store/types'

export interface ReportGroup {
  name: string
  notNum?: number | null
  wrongNum?: number | null
  partNum?: number | null
  /** The number of right answers. */
  replyNum?: number | null
  questionItems?: { result?: number | null }[] | null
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

export const paperReportPath = '/api-pro/exam/paper/getReport'
export const getReport = callById<PaperReport>(paperReportPath)
export const getChapterReport = callById<PaperReport>('/api-pro/exam/know/getReport')
