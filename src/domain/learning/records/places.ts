import { getStorage, setStorage } from '@/platform/storage'
import { useRootStore } from '@/store'
import type { Id } from '@/store/types'
import { logOf, placeAfter } from './progress'
import type { VideoLog } from './videoLog'

/** How far a member has got in a chapter, as the phone knows it without the service. */
type Place = Pick<VideoLog, 'moduleId' | 'playTime' | 'playProcess'>

/** A guest has places too. */
const keyOf = (courseId: Id, memberId: Id = '') => `places/${memberId}/${courseId}`

const placesOf = (courseId: Id, memberId?: Id): Place[] =>
  getStorage<Place[]>(keyOf(courseId, memberId)) || []

/** The present member's places in a course. */
export const knownPlaces = (courseId: Id) => placesOf(courseId, useRootStore().uid)

/** Remembers how far a member has got, also for the day without a network. True when that is further. */
export function keepPlaces(courseId: Id, reached: Place[], memberId = useRootStore().uid) {
  const former = placesOf(courseId, memberId)
  const further = reached.flatMap(({ moduleId, playTime, playProcess }) => {
    const known = logOf(former, moduleId)
    return known && placeAfter({ playTime }, known) === known.playTime
      ? []
      : { moduleId, playTime, playProcess }
  })
  if (further.length === 0) return false
  const others = former.filter(({ moduleId }) => !logOf(further, moduleId))
  setStorage(keyOf(courseId, memberId), [...further, ...others])
  return true
}
