import type { SentVideoLog, VideoLog } from './videoLog'
import { silent } from '@/request/school/calls'
import { sendOwed, stillOwed } from '@/request/owed'
import { useRootStore } from '@/store'
import type { Id } from '@/store/types'
import { keepPlaces } from './places'
import { withStretch } from './progress'
import { askLogs } from './storedLogs'

/**
 * The member's records of a course, the chapter watched last first, with what is still owed laid
 * over them. Nothing for a guest, and when the service does not say.
 */
export async function getVideoLogs(courseId: Id, flags = silent): Promise<VideoLog[] | undefined> {
  const memberId = useRootStore().uid
  if (!memberId) return undefined
  const about = `course/${courseId}`
  await sendOwed(about)
  // Read first: one that is taken during the question would be in neither.
  const owed = await stillOwed<SentVideoLog>(about)
  const stored = await askLogs({ memberId, courseId }, flags).catch(() => undefined)
  const logs = stored && owed.map(({ data }) => data).reduce(withStretch, stored)
  if (logs) keepPlaces(courseId, logs, memberId)
  return logs
}
