import { emitAppEvent } from '@/platform/events'
import { failureOf, isGood } from '@/request/failure'
import { dropOwed } from '@/request/owed'
import type { RequestFlags } from '@/request/school'
import type { SchoolAnswer } from '@/request/types'
import type { Id } from '@/store/types'
import { paperSubmit } from '../api'
import { getChapterReport, getReport } from '../report/report'
import type { PaperSubmit } from '../types'
import { aboutAttempt } from './owedCalls'

/** A call that failed on the way, also with a status, may have arrived all the same. */
export const isRefusal = (answer: SchoolAnswer) =>
  !isGood(answer) && answer.code !== 'fail' && failureOf(answer).kind === 'refused'

/** Sends a finish after one of which nothing was heard. A refusal may mean that that one arrived. */
export async function finishAgain(submit: PaperSubmit, flags: RequestFlags): Promise<SchoolAnswer> {
  const answer = await paperSubmit(submit, flags)
  if (!isRefusal(answer)) return answer
  const report = await (submit.paperId ? getReport : getChapterReport)(submit.answerId, {}, flags)
  if (!isGood(report)) return isRefusal(report) ? answer : report
  return report.data?.paperId && report.data.isEnd != 0 ? report : answer
}

/** The service has the finish, and takes nothing more for this attempt. */
export async function finishTaken(answerId: Id) {
  await dropOwed(aboutAttempt(answerId))
  emitAppEvent('attemptFinished', answerId)
}
