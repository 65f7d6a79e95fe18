import { chapterWithId, isLive } from '@/domain/course/chapterTree'
import type { Chapter } from '@/domain/course/chapter'
import type { VideoLog } from '@/domain/learning/records/videoLog'
import { chapterToStart, type Wish } from '@/domain/learning/start/chapterToStart'

interface Known {
  /** None for a guest. */
  logs?: VideoLog[]
  wish?: Wish
  /** A live on air goes before the chapter to resume: only an audition plays beside it. */
  isOnAir?: boolean
}

/** The chapter that starts by itself. */
export const automaticStart = (chapters: Chapter[], { logs, wish = {}, isOnAir }: Known) =>
  !isOnAir && !logs && wish.moduleId
    ? chapterWithId(chapters, wish.moduleId)
    : chapterToStart(chapters, isOnAir ? undefined : logs, wish)

/** The live that the page announces: the last one that is not over, at either level. */
export const getLiveCourse = (chapters: Chapter[]) =>
  chapters
    .flatMap((chapter) => [chapter, ...(chapter.childrens ?? [])])
    .findLast((chapter) => isLive(chapter) && chapter.liveStatus != 3)
