import { goodAnswer } from '@/request/outcome/failure'
import { memberCall } from '@/request/school/calls'
import type { RequestFlags } from '@/request/school/request'
import type { Id } from '@/store/types'
import type { SentVideoLog, VideoLog } from './videoLog'

const getLogByCourseId = memberCall<VideoLog[], never, { courseId: Id; userId?: Id }>(
  '/api-pro/school/member/videoLog/getLogByCourseId',
)

/**
 * What the service has stored of a member's course, starting with the chapter watched last. Rejects
 * if it does not answer. Pages use `getVideoLogs`.
 */
export async function askLogs(
  { memberId, courseId }: Pick<SentVideoLog, 'memberId' | 'courseId'>,
  flags: RequestFlags,
) {
  return (await goodAnswer(getLogByCourseId({ courseId, userId: memberId }, flags))).data ?? []
}
