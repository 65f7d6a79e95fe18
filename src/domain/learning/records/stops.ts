import { getStorage, setStorage } from '@/platform/storage'
import { useRootStore } from '@/store'
import type { Id } from '@/store/types'
import { isInSameVideo, isThrough, logOf, percentOf, type Reached } from './progress'
import type { SentVideoLog, VideoLog } from './videoLog'

/**
 * Where a member has stopped in a finished lesson that they heard again. The service only knows the
 * furthest place.
 */
type Stop = Pick<VideoLog, 'moduleId' | 'playTime' | 'totalTime' | 'playProcess' | 'playEnd'>

const keyOf = (courseId: Id, memberId: Id = '') => `stops/${memberId}/${courseId}`
const stopsOf = (courseId: Id, memberId?: Id) => getStorage<Stop[]>(keyOf(courseId, memberId)) || []

export function keepStop(record: SentVideoLog, former?: Reached) {
  if (!former || !isThrough(former) || !isInSameVideo(record, former)) return
  const { courseId, memberId, moduleId, playTime, totalTime } = record
  const stop = { moduleId, playTime, totalTime, playProcess: percentOf(record), playEnd: 1 }
  const stops = stopsOf(courseId, memberId)
  setStorage(keyOf(courseId, memberId), [
    stop,
    ...stops.filter((other) => other.moduleId != moduleId),
  ])
}

/** Where the present member continues a chapter: where they stopped, if they had finished it. */
export function latestPlace<Log extends Reached>(courseId: Id, chapterId: Id, reached?: Log) {
  if (!reached || !isThrough(reached)) return reached
  const stop = logOf(stopsOf(courseId, useRootStore().uid), chapterId)
  return stop && isInSameVideo(stop, reached) ? stop : reached
}
