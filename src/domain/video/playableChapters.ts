import type { Chapter } from '@/domain/course/records'
import { useRootStore } from '@/store'

/** Without `look` only free auditions may be chosen, and some schools allow none. */
export const mayChoose = (chapter: Chapter, look: boolean) =>
  look || (chapter.isAudition == 1 && useRootStore().orgInfo.auditionType != 2)

/** A chapter may be at both video services, and a page names it by either id. */
export const hasVideo = (chapter: Chapter, videoId: string) =>
  Boolean(videoId) && (chapter.videoId == videoId || chapter.ccVideoId == videoId)

/** Nothing after the last one; the first one after a video that is not among them. */
export function chapterAfter(videoId: string, lists: Chapter[], look: boolean) {
  const playable = lists
    .flatMap((chapter) => (chapter.childrens?.length ? chapter.childrens : chapter))
    .filter((chapter) => mayChoose(chapter, look))
  return playable.at(playable.findIndex((chapter) => hasVideo(chapter, videoId)) + 1)
}
