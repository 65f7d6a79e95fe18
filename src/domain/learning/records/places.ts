import { getStorage, setStorage } from '@/platform/storage'
import { useRootStore } from '@/store'
import type { Id } from '@/store/types'
import { isInSameVideo, logOf } from './progress'
import type { VideoLog } from './videoLog'

/** How far a member has got in a chapter, as far as the phone knows. */
type Place = Pick<VideoLog, 'moduleId' | 'playTime' | 'totalTime' | 'playProcess'>

/** Guests have positions too. */
const keyOf = (courseId: Id, memberId: Id = '') => `places/${memberId}/${courseId}`

const placesOf = (courseId: Id, memberId?: Id): Place[] =>
  getStorage<Place[]>(keyOf(courseId, memberId)) || []

/** The present member's positions in a course. */
export const knownPlaces = (courseId: Id) => placesOf(courseId, useRootStore().uid)

/** How far they have got in a chapter. What the school does not say, the phone may still know. */
export const reachedIn = (courseId: Id, chapterId: Id, logs: VideoLog[] = []) =>
  logOf(logs, chapterId) ?? logOf(knownPlaces(courseId), chapterId)

/**
 * Stores how far a member has got, for times without a network. Returns true if that is further
 * than before.
 */
export function keepPlaces(courseId: Id, reached: Place[], memberId = useRootStore().uid) {
  const former = placesOf(courseId, memberId)
  const further = reached.flatMap(({ moduleId, playTime, totalTime, playProcess }) => {
    const known = logOf(former, moduleId)
    const isBehind =
      known && isInSameVideo({ playTime, totalTime }, known) && playTime <= known.playTime
    return isBehind ? [] : { moduleId, playTime, totalTime, playProcess }
  })
  if (further.length === 0) return false
  const others = former.filter(({ moduleId }) => !logOf(further, moduleId))
  setStorage(keyOf(courseId, memberId), [...further, ...others])
  return true
}
