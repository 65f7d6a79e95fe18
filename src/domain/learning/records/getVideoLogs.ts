import type { SentVideoLog, VideoLog } from './videoLog'
import { silent } from '@/request/school/calls'
import { sendOwed, stillOwed } from '@/request/owed'
import { useRootStore } from '@/store'
import type { Id } from '@/store/types'
import { withAccepted } from './accepted'
import { keepPlaces } from './places'
import { withStretch } from './progress'
import { askLogs } from './storedLogs'

/**
 * The member's records of a course, starting with the chapter watched last, including those that
 * are still pending. Undefined for a guest, and if the service does not answer.
 */
export async function getVideoLogs(courseId: Id, flags = silent): Promise<VideoLog[] | undefined> {
  const memberId = useRootStore().uid
  if (!memberId) return undefined
  const about = `course/${courseId}`
  await sendOwed(about)
  // Read first: one that is accepted during the request would be missing in both.
  const owed = await stillOwed<SentVideoLog>(about)
  const listed = await askLogs({ memberId, courseId }, flags).catch(() => undefined)
  const stored = listed && withAccepted(listed, { memberId, courseId })
  const logs = stored && owed.map(({ data }) => data).reduce(withStretch, stored)
  if (logs) keepPlaces(courseId, logs, memberId)
  return logs
}
