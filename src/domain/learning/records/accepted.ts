import { recentList } from '@/platform/storage/recentList'
import type { Id } from '@/store/types'
import { logOf, placeAfter, withStretch } from './progress'
import type { SentVideoLog, VideoLog } from './videoLog'

/** Some schools list a record only minutes after they have accepted it. In milliseconds. */
const longestDelay = 5 * 60_000

interface Accepted {
  record: SentVideoLog
  /** What the service made of it. */
  row?: VideoLog
}

const accepted = recentList<Accepted>('acceptedRecords', longestDelay)

export const noteAccepted = (record: SentVideoLog, row?: VideoLog) =>
  accepted.add({ record: { ...record, id: row?.id ?? record.id }, row })

/** Adds what the service has accepted from this phone and does not list yet. */
export function withAccepted(logs: VideoLog[], about: { memberId: Id; courseId: Id }) {
  /** Another device may also have gone further since. */
  const isListed = ({ record, row }: Accepted) => {
    const listed = logOf(logs, record.moduleId)
    if (!listed) return false
    const isSame = JSON.stringify(listed) === JSON.stringify(row)
    return isSame || placeAfter(record, listed) !== record.playTime
  }
  const theirs = accepted
    .recent()
    .filter(({ record }) => record.memberId == about.memberId && record.courseId == about.courseId)
  // A list with one of them also has those before it, though it may show no trace of them.
  return theirs
    .slice(theirs.findLastIndex(isListed) + 1)
    .reduce((known, { record }) => withStretch(known, record), logs)
}
