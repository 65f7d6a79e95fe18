import { getStorage, setStorage } from '@/platform/storage'
import type { Id } from '@/store/types'
import { ageOf } from '@/util/ageOf'
import { logOf, placeAfter, withStretch } from './progress'
import type { SentVideoLog, VideoLog } from './videoLog'

/** Some schools list a record only minutes after they have accepted it. In milliseconds. */
const longestDelay = 5 * 60_000

interface Accepted {
  record: SentVideoLog
  /** What the service made of it. */
  row?: VideoLog
  at: number
}

/** Kept on the disk: a phone often throws the app away when its learner answers a message. */
const key = 'acceptedRecords'
const recentlyAccepted = () =>
  (getStorage<Accepted[]>(key) || []).filter(({ at }) => ageOf(at) < longestDelay)

export function noteAccepted(record: SentVideoLog, row?: VideoLog) {
  const latest = { record: { ...record, id: row?.id ?? record.id }, row, at: Date.now() }
  setStorage(key, [...recentlyAccepted(), latest])
}

/** Adds what the service has accepted from this phone and does not list yet. */
export function withAccepted(logs: VideoLog[], about: { memberId: Id; courseId: Id }) {
  /** Another device may also have gone further since. */
  const isListed = ({ record, row }: Accepted) => {
    const listed = logOf(logs, record.moduleId)
    if (!listed) return false
    const isSame = JSON.stringify(listed) === JSON.stringify(row)
    return isSame || placeAfter(record, listed) !== record.playTime
  }
  return recentlyAccepted()
    .filter(({ record }) => record.memberId == about.memberId && record.courseId == about.courseId)
    .filter((one) => !isListed(one))
    .reduce((known, { record }) => withStretch(known, record), logs)
}
