import { emitAppEvent } from '@/platform/events'
import { lastingModal } from '@/platform/feedback'
import { doubtAbout } from '@/request/outcome/doubt'
import { goodAnswer } from '@/request/outcome/failure'
import { dropOwed, stillOwed } from '@/request/owed'
import { isRefusal } from '@/request/owed/refusal'
import type { RequestFlags } from '@/request/school/request'
import type { Id } from '@/store/types'
import { recentAttempts } from '../attemptRecords'
import { hasResult } from '../examConfig'
import { forgetTime } from '../examTime'
import { noteHandedIn } from '../handedIn'
import { getReport } from '../report/report'
import type { PaperSubmit } from '../types'
import { aboutAttempt } from './owedCalls'

export type Finish = Pick<PaperSubmit, 'answerId' | 'paperId' | 'timingId'>

/** The learner has finished an attempt, but the request got no answer. */
export const finishDoubt = (answerId: Id, whose?: () => string) =>
  doubtAbout<true>(`finish/${answerId}`, whose)

/**
 * Whether the service confirms that a paper is handed in. Rejects if it does not answer. A report
 * alone proves nothing. A chapter never counts, because the learner can continue and finish it many
 * times.
 */
export async function isHandedIn({ answerId, paperId, timingId }: Finish, flags: RequestFlags) {
  if (!paperId) return false
  const asking = getReport(answerId, timingId ? { answerId, timingId } : {}, flags)
  const report = isRefusal(await asking) ? undefined : (await goodAnswer(asking)).data
  const { isEnd = null, status, history } = report ?? {}
  if (isEnd !== null) return isEnd == 1
  if (timingId && hasResult(status) && history?.some(({ id }) => id == answerId)) return true
  return (await recentAttempts(flags)).some((record) => record.id == answerId && record.isEnd == 1)
}

/** Call this once the service has accepted the finish. It accepts nothing more for this attempt. */
export async function finishTaken(answerId: Id) {
  finishDoubt(answerId).settle()
  forgetTime(answerId)
  noteHandedIn(answerId)
  const about = aboutAttempt(answerId)
  const lost = (await stillOwed(about)).flatMap(({ name }) => name ?? [])
  await dropOwed(about)
  if (lost.length > 0) void tellLost(lost)
  emitAppEvent('attemptFinished', answerId)
  emitAppEvent('practiceTaken')
}

const tellLost = (questions: string[]) =>
  lastingModal({
    title: '系统提示',
    content: `试卷已提交，但${questions.join('、')}的答案未能提交，未计入成绩`,
    showCancel: false,
    confirmText: '知道了',
  })
