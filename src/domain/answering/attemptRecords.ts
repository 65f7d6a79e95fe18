import { memberCall } from '@/request/school/calls'
import { goodAnswer } from '@/request/outcome/failure'
import { isRefusal } from '@/request/owed/refusal'
import type { RequestFlags } from '@/request/school/request'
import type { Id } from '@/store/types'

export interface AttemptRecord {
  /** The attempt. */
  id: Id
  /** A paper, or a chapter. */
  paperId: Id
  paperName?: string
  paperType: number
  questionNum?: number | null
  answerNum?: number | null
  rightNum?: number | null
  createTime?: string | null
  isEnd?: number | null
  filterType?: Id | null
  /** The year for which the learner practised a chapter. */
  year?: Id | null
}

export const getExamHis = memberCall<unknown, AttemptRecord>('/api-pro/exam/user/getExamHis')

/** The member's newest attempts, or none if the service refuses. Rejects if it does not answer. */
export async function recentAttempts(flags: RequestFlags, paperType?: Id) {
  const asking = getExamHis({ paperType, pageNum: 1, pageSize: 50 }, flags)
  return isRefusal(await asking) ? [] : ((await goodAnswer(asking)).rows ?? [])
}
