import { isGood } from '@/request/failure'
import { tellFailure } from '@/request/tellFailure'
import type { Id } from '@/store/types'
import { startAnswer } from './api'

/** What starts an attempt. A chapter names only some of it; school and major are added. */
export interface StartAnswerRequest {
  timingId?: Id
  memberId?: Id
  /** A paper, or a chapter. */
  paperId: Id
  paperType: Id
  paperName?: string
  year?: Id | null
  isEnd?: 0
  subjectId?: Id | null
  questionNum?: number | null
  rightNum?: 0
  partNum?: 0
  errorNum?: 0
  answerScore?: 0
  paperScore?: Id | null
  answerTime?: 0
  isOver?: 0
  logType?: 'test' | 'exam'
  filterType?: Id | null
  examType?: 0 | 1
}

let isStarting = false

/**
 * The id of a new attempt, or nothing when the learner has been told why not. Every start that
 * arrives uses up an attempt: it is sent once, and one that comes while another is on its way is
 * dropped.
 */
export async function startAttempt(asked: StartAnswerRequest): Promise<Id | undefined> {
  if (isStarting) return undefined
  isStarting = true
  const answer = await startAnswer(
    { ...asked, filterType: asked.filterType === '' ? undefined : asked.filterType },
    { noToast: true },
  ).finally(() => (isStarting = false))
  if (isGood(answer) && answer.data) return answer.data
  tellFailure(isGood(answer) ? '开始失败，请重试' : answer)
  return undefined
}
