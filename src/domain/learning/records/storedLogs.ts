import { goodAnswer } from '@/request/outcome/failure'
import { memberCall } from '@/request/school/calls'
import type { RequestFlags } from '@/request/school/request'
import type { Id } from '@/store/types'
import { isInSameVideo } from './progress'
import type { SentVideoLog, VideoLog } from './videoLog'

const getLogByCourseId = memberCall<VideoLog[], never, { courseId: Id; userId?: Id }>(
  '/api-pro/school/member/videoLog/getLogByCourseId',
)

const furthest = (one: VideoLog, other: VideoLog) =>
  one.playEnd == 1 || (other.playEnd != 1 && one.playTime >= other.playTime) ? one : other

/**
 * Two tabs that begin a chapter at the same time each make a record of it. The one that got further
 * takes the place of the latest.
 */
function oneForEach(logs: VideoLog[]) {
  const byChapter = new Map<string, VideoLog>()
  for (const log of logs) {
    const key = String(log.moduleId)
    const later = byChapter.get(key)
    if (!later) byChapter.set(key, log)
    else if (isInSameVideo(later, log)) byChapter.set(key, furthest(later, log))
  }
  return [...byChapter.values()]
}

/**
 * What the service has stored of a member's course, starting with the chapter watched last. Rejects
 * if it does not answer. Pages use `getVideoLogs`.
 */
export async function askLogs(
  { memberId, courseId }: Pick<SentVideoLog, 'memberId' | 'courseId'>,
  flags: RequestFlags,
) {
  const answer = await goodAnswer(getLogByCourseId({ courseId, userId: memberId }, flags))
  return oneForEach(answer.data ?? [])
}
