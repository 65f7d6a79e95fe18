import { isLive } from '@/domain/course/chapterTree'
import type { Chapter } from '@/domain/course/chapter'
import type { VideoLog } from '@/domain/learning/records/videoLog'
import { chapterToStart, wishedSecond, type Wish } from '@/domain/learning/start/chapterToStart'

/** Who was nearly through hears the last seconds again. */
export const resumeAt = ({ playTime, playProcess }: VideoLog) =>
  playProcess > 90 ? Math.max(0, playTime - 10) : playTime

/** The video with which a course opens, and its second where no record tells that. */
export function firstStart(chapters: Chapter[], logs: VideoLog[] | undefined, wish: Wish) {
  const chapter = chapterToStart(chapters, logs, wish)
  return chapter?.type == 1 ? { chapter, seconds: wishedSecond(chapter, logs, wish) } : undefined
}

/** The live that is announced above the outline: the last one that is not over, or stands in a folder. */
export const getLiveCourse = (chapters: Chapter[]) =>
  chapters
    .filter(({ liveStatus }) => liveStatus != 3)
    .flatMap((chapter) => [chapter, ...(chapter.childrens ?? [])])
    .findLast(isLive)
