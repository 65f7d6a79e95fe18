import { chapterWithId } from '@/domain/course/chapterTree'
import type { Chapter } from '@/domain/course/chapter'
import type { VideoLog } from '@/domain/learning/records/videoLog'
import { chapterToStart, type Wish } from '@/domain/learning/start/chapterToStart'

interface Known {
  /** Undefined for a guest. */
  logs?: VideoLog[]
  wish?: Wish
}

/** The chapter that starts without a tap. */
export const automaticStart = (chapters: Chapter[], { logs, wish = {} }: Known) =>
  !logs && wish.moduleId
    ? chapterWithId(chapters, wish.moduleId)
    : chapterToStart(chapters, logs, wish)
