import type { Id } from '@/store/types'
import type { Chapter } from './chapter'

type Rule = (chapter: Chapter) => boolean

export const isFolder: Rule = ({ childrens }) => Boolean(childrens?.length)
export const isVideo: Rule = ({ type }) => type == 1 || type == 2
export const isLive: Rule = ({ type }) => type == 3
export const hasVideo: Rule = ({ videoId, ccVideoId }) => Boolean(videoId || ccVideoId)

/** The rows of a tree in their order. A folder is replaced by its children. */
export const chapterRows = (chapters: Chapter[]) =>
  chapters.flatMap((chapter) => (isFolder(chapter) ? chapter.childrens! : chapter))

export const chapterWithId = (chapters: Chapter[], id?: Id | null) =>
  chapterRows(chapters).find(({ chapterId }) => chapterId == id)

/**
 * The chapters of an outline. A live class is listed separately until it has ended, and then
 * appears here for its replay.
 */
export const outlineOf = (chapters: Chapter[]) =>
  chapters.filter((chapter) => !isLive(chapter) || chapter.liveStatus == 3)

/**
 * The video that follows the playing one. Undefined after the last one, and the first one if the
 * playing video is not among them.
 */
export function videoAfter(chapters: Chapter[], isPlaying: Rule, mayWatch: Rule) {
  const playable = chapterRows(chapters).filter((row) => hasVideo(row) && mayWatch(row))
  return playable.at(playable.findIndex(isPlaying) + 1)
}
