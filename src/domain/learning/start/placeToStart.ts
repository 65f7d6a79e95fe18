import type { VideoLog } from '../records/videoLog'
import type { Wish } from './chapterToStart'

/** How far a chapter was watched, as the service keeps it, or the phone. */
type Reached = Pick<VideoLog, 'playTime' | 'playProcess'> & { totalTime?: number }

/** How a chapter is opened. */
export interface ChapterOpening {
  /** The second of a note or a question, or at which another program has left the video. */
  second?: number
  /** The link that has opened the page. Its second counts for a chapter without a record. */
  link?: Wish
}

/** Where each page goes on with a chapter that has a record. */
const goesOn = {
  /** A video that was watched to its very end would end again at once. */
  course: ({ playTime, totalTime }: Reached) => (playTime == totalTime ? playTime - 2 : playTime),
  /** Who was nearly through hears the last seconds again. */
  play: ({ playTime, playProcess }: Reached) => (playProcess > 90 ? playTime - 10 : playTime),
  /** Who was through begins anew. */
  offline: ({ playTime, playProcess }: Reached) => (playProcess >= 100 ? 0 : playTime),
}

export type LessonPage = keyof typeof goesOn

/** The second at which a chapter begins. */
export function placeToStart(
  page: LessonPage,
  record?: Reached,
  { second, link }: ChapterOpening = {},
) {
  if (second !== undefined) return second
  const place = record ? goesOn[page](record) : link?.replay === '0' && Number(link.playTime)
  return Math.max(0, place || 0)
}
