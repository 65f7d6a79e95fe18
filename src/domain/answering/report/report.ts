import { memberCall } from '@/request/school/calls'
import type { RequestFlags } from '@/request/school/request'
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

const reportOf =
  (kind: 'paper' | 'know') =>
  <Report = PaperReport>(answerId: Id, asked: Record<string, unknown> = {}, flags?: RequestFlags) =>
    memberCall<Report>(`/api-pro/exam/${kind}/getReport/${encodeURIComponent(answerId)}`)(
      asked,
      flags,
    )

export const getReport = reportOf('paper')
export const getChapterReport = reportOf('know')
