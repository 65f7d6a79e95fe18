/*
 * Lets chapterToStart choose and drops its choice unless the type is 1, so callers must expect
 * undefined and then play nothing.
 */
import type { Chapter } from '@/domain/course/chapter'
import type { VideoLog } from '@/domain/learning/records/videoLog'
import { chapterToStart, type Wish } from '@/domain/learning/start/chapterToStart'

/** The video that a course starts with. */
export function firstVideo(chapters: Chapter[], logs: VideoLog[] | undefined, wish: Wish) {
  const chapter = chapterToStart(chapters, logs, wish)
  return chapter?.type == 1 ? chapter : undefined
}
