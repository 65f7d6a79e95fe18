import { videoAfter } from '@/domain/course/chapterTree'
import type { Chapter } from '@/domain/course/chapter'
import { isTrialLesson } from '@/domain/course/trialLesson'

/** Without `look`, only free trial lessons may be chosen. */
export const mayChoose = (chapter: Chapter, look: boolean) => look || isTrialLesson(chapter)

/** A chapter may be at both video services, and a page may use either id. */
export const holdsVideo = (chapter: Chapter, videoId: string) =>
  Boolean(videoId) && (chapter.videoId == videoId || chapter.ccVideoId == videoId)

export const chapterAfter = (videoId: string, lists: Chapter[], look: boolean) =>
  videoAfter(
    lists,
    (chapter) => holdsVideo(chapter, videoId),
    (chapter) => mayChoose(chapter, look),
  )
