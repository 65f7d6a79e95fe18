import { chapterWithId, isLive } from '@/domain/course/chapterTree'
import type { Chapter } from '@/domain/course/chapter'
import type { VideoLog } from '@/domain/learning/records/videoLog'
import { chapterToStart, wishedSecond, type Wish } from '@/domain/learning/start/chapterToStart'

/** A video that was watched to its very end would end again at once. */
export const resumeAt = ({ playTime, totalTime }: VideoLog) =>
  playTime == totalTime ? Math.max(0, playTime - 2) : playTime

interface Known {
  /** None for a guest. */
  logs?: VideoLog[]
  wish?: Wish
  /** A live on air goes before the chapter to resume: only an audition plays beside it. */
  isOnAir?: boolean
}

/** The chapter that starts by itself, and its second where no record tells that. */
export function automaticStart(chapters: Chapter[], { logs, wish = {}, isOnAir }: Known) {
  const chapter =
    !isOnAir && !logs && wish.moduleId
      ? chapterWithId(chapters, wish.moduleId)
      : chapterToStart(chapters, isOnAir ? undefined : logs, wish)
  return chapter && { chapter, seconds: wishedSecond(chapter, logs, wish) }
}

/** The live that the page announces: the last one that is not over, at either level. */
export const getLiveCourse = (chapters: Chapter[]) =>
  chapters
    .flatMap((chapter) => [chapter, ...(chapter.childrens ?? [])])
    .findLast((chapter) => isLive(chapter) && chapter.liveStatus != 3)
