import { chapterRows, hasVideo } from '@/domain/course/chapterTree'
import type { Chapter } from '@/domain/course/chapter'
import { useRootStore } from '@/store'

/** Without `look`, only free trial lessons may be chosen, and some schools have none. */
export const mayChoose = (chapter: Chapter, look: boolean) =>
  look || (chapter.isAudition == 1 && useRootStore().hasAuditions)

/** A chapter may be at both video services, and a page may use either id. */
export const holdsVideo = (chapter: Chapter, videoId: string) =>
  Boolean(videoId) && (chapter.videoId == videoId || chapter.ccVideoId == videoId)

/**
 * The next video. Undefined after the last one, and the first one if the present video is not in
 * the list.
 */
export function chapterAfter(videoId: string, lists: Chapter[], look: boolean) {
  const playable = chapterRows(lists).filter(
    (chapter) => hasVideo(chapter) && mayChoose(chapter, look),
  )
  return playable.at(playable.findIndex((chapter) => holdsVideo(chapter, videoId)) + 1)
}
