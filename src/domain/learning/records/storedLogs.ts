import { getLogByCourseId } from '@/domain/course/courseApi'
import { goodAnswer } from '@/request/outcome/failure'
import type { RequestFlags } from '@/request/school/request'
import type { SentVideoLog } from './videoLog'

/** The service's records of a member's course. Rejects if it does not answer. */
export async function askLogs(
  { memberId, courseId }: Pick<SentVideoLog, 'memberId' | 'courseId'>,
  flags: RequestFlags,
) {
  return (await goodAnswer(getLogByCourseId({ courseId, userId: memberId }, flags))).data ?? []
}
