import { hasVideo, isFolder } from '@/domain/course/chapterTree'
import type { Chapter } from '@/domain/course/chapter'
import type { SentVideoLog, VideoLog } from './videoLog'
import type { Id } from '@/store/types'

export const logOf = <Log extends Pick<VideoLog, 'moduleId'>>(logs: Log[], chapterId?: Id) =>
  logs.find(({ moduleId }) => moduleId == chapterId)

/** The chapters with their progress. A video that was never watched has no `playTime`. */
export function coursePlayProcess(chapters: Chapter[], logs: VideoLog[]): Chapter[] {
  const byChapter = new Map(logs.map((log) => [String(log.moduleId), log]))
  const marked = (chapter: Chapter): Chapter => {
    if (isFolder(chapter)) return { ...chapter, childrens: chapter.childrens!.map(marked) }
    const log = byChapter.get(String(chapter.chapterId))
    if (log) return { ...chapter, playProcess: log.playProcess, playTime: log.playTime }
    return hasVideo(chapter) ? { ...chapter, playProcess: 0, playTime: undefined } : chapter
  }
  return chapters.map(marked)
}

type Place = Pick<VideoLog, 'playTime'> & Partial<Pick<VideoLog, 'totalTime'>>

/** How far a chapter was watched, according to the service or the phone. */
export type Reached = Place & Pick<VideoLog, 'playProcess'> & Partial<Pick<VideoLog, 'playEnd'>>

export const isThrough = ({ playProcess, playEnd }: Reached) =>
  playProcess >= 100 || (playEnd == 1 && playProcess > 90)

export const percentOf = ({ playTime, totalTime }: Required<Place>) =>
  Math.min(100, Math.floor((playTime * 100) / (totalTime || 1)))

/**
 * In seconds. The forms of a video differ in length by less than that: services put titles before
 * it, which a saved file lacks.
 */
const unevenness = (length: number) => Math.max(15, length / 100)

/** A school can replace the video of a chapter. Only the length tells that a place is in another. */
export const isInSameVideo = ({ totalTime: one }: Place, { totalTime: other }: Place) =>
  !one || !other || Math.abs(one - other) <= unevenness(Math.max(one, other))

const isAtEnd = ({ playTime, totalTime }: Place) => Boolean(totalTime && playTime >= totalTime)

/**
 * The position of a chapter after something was watched. Watching an earlier part again does not
 * move it back, and the end stays the end, also in a longer form of the video.
 */
export function placeAfter(latest: Place, former?: Place) {
  if (!former || !isInSameVideo(latest, former)) return latest.playTime
  if (isAtEnd(former) && latest.totalTime) return latest.totalTime
  return Math.max(latest.playTime, former.playTime ?? 0)
}

/** A course's records once the service has accepted the latest one. Its chapter comes first. */
export function withStretch(logs: VideoLog[], stretch: SentVideoLog) {
  const { moduleId, totalTime } = stretch
  const former = logOf(logs, moduleId)
  const playTime = placeAfter(stretch, former)
  const playProcess = percentOf({ playTime, totalTime })
  const log: VideoLog = {
    id: former?.id ?? stretch.id,
    moduleId,
    playTime,
    totalTime,
    playProcess,
    maxPlayProcess: Math.max(playProcess, former?.maxPlayProcess ?? 0),
    playEnd: playTime >= totalTime ? 1 : (former?.playEnd ?? 0),
  }
  return [log, ...logs.filter((other) => other !== former)]
}
