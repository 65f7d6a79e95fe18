import { getLogByCourseId } from '@/domain/course/courseApi'
import type { VideoLog } from './videoLog'
import { goodAnswer } from '@/request/outcome/failure'
import type { RequestFlags } from '@/request/school/request'
import type { Id } from '@/store/types'

interface Owner {
  memberId: Id
  courseId: Id
}

/** The rows last heard of, by member and course, so that a record need not ask for its id. */
const heard = new Map<string, VideoLog[]>()
const keyOf = ({ memberId, courseId }: Owner) => `${memberId}/${courseId}`

export const heardLogs = (owner: Owner) => heard.get(keyOf(owner)) ?? []

export const hearOf = (owner: Owner, log: VideoLog) =>
  heard.set(keyOf(owner), [log, ...heardLogs(owner).filter(({ id }) => id != log.id)])

/** What the service has of a member's course. Rejects when it does not say. */
export async function askLogs(owner: Owner, flags: RequestFlags) {
  const asked = { courseId: owner.courseId, userId: owner.memberId }
  const logs = (await goodAnswer(getLogByCourseId(asked, flags))).data ?? []
  heard.set(keyOf(owner), logs)
  return logs
}
