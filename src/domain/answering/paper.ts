import { callById } from '@/request/school/calls'
import type { Id } from '@/store/types'
import { readDate } from '@/util/dates'

export interface PastAttempt {
  id: Id
  paperId: Id
  userScore?: Id | null
  /** In seconds. */
  answerTime?: number | null
  createTime?: string | null
}

const momentOf = ({ createTime }: PastAttempt) => readDate(createTime)?.getTime() ?? 0

export const newestFirst = <Attempt extends PastAttempt>(attempts: Attempt[]) =>
  attempts.toSorted((a, b) => momentOf(b) - momentOf(a))

export interface PaperInfo {
  id: Id
  name: string
  paperType: number
  year?: Id | null
  subjectId?: Id | null
  questionCount?: number | null
  score?: Id | null
  passScore?: Id | null
  /** Time allowed, in minutes. */
  suggestTime?: Id | null
  peopleNum?: number | null
  /** The learner's best score. */
  maxUserScore?: Id | null
  /** The paper's sections. */
  titleItems?: { name?: string | null; remark?: string | null }[] | null
  history?: PastAttempt[] | null
}

/** Returns a paper, or a chapter, which the service describes in the same way. */
export const getPaperInfo = callById<PaperInfo>('/api-pro/exam/paper/getPaperInfo')
