import { isThrough, type Reached } from '../records/progress'
import type { Wish } from './chapterToStart'

/** How a chapter is opened. */
export interface ChapterOpening {
  /** The second of a note or a question, or at which another program has left the video. */
  second?: number
  /** The link that opened the page. Its second counts for a chapter without a record. */
  link?: Wish
  /**
   * The page has started it by itself. If the learner had finished it, its last seconds play again.
   */
  isAutomatic?: boolean
}

/** Where each page continues a chapter that has a record. */
const goesOn = {
  /** A video that was watched to its very end would otherwise end again at once. */
  course: ({ playTime, totalTime }: Reached) => (playTime == totalTime ? playTime - 2 : playTime),
  /** A learner who was nearly finished hears the last seconds again. */
  play: ({ playTime, playProcess }: Reached) => (playProcess > 90 ? playTime - 10 : playTime),
  offline: ({ playTime }: Reached) => playTime,
}

export type LessonPage = keyof typeof goesOn

/** The second at which a chapter begins. */
export function placeToStart(
  page: LessonPage,
  record?: Reached,
  { second, link, isAutomatic }: ChapterOpening = {},
) {
  if (second !== undefined) return second
  if (record && isThrough(record) && !isAutomatic) return 0
  const place = record ? goesOn[page](record) : link?.replay === '0' && Number(link.playTime)
  return Math.max(0, place || 0)
}
