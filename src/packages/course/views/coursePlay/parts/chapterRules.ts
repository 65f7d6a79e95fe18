import { chapterRows, chapterWithId, isLive } from '@/domain/course/chapterTree'
import type { Chapter, VideoLog } from '@/domain/course/records'
import { logOf } from '@/domain/learning/records/progress'
import type { Query } from '@/platform/pages'

/** Who was nearly through hears the last seconds again. */
export const resumeAt = ({ playTime, playProcess }: VideoLog) =>
  playProcess > 90 ? Math.max(0, playTime - 10) : playTime

/** What a link to a lecture record says; it holds for the page's first start alone. */
export type Wish = Pick<Query, 'moduleId' | 'replay' | 'playTime'>

/**
 * The video with which a course opens, and its second where no record tells that. Without `logs`
 * nothing is resumed.
 */
export function firstStart(chapters: Chapter[], logs: VideoLog[] | undefined, wish: Partial<Wish>) {
  const chapter = !logs
    ? chapterRows(chapters).find(({ isAudition }) => isAudition == 1)
    : logs[0]
      ? chapterWithId(chapters, wish.moduleId || logs[0].moduleId)
      : chapterRows(chapters)[0]
  if (chapter?.type != 1) return undefined
  const isWished = wish.replay === '0' && !logOf(logs ?? [], chapter.chapterId)
  return { chapter, seconds: isWished ? Math.max(0, Number(wish.playTime) || 0) : undefined }
}

/** The live that is announced above the outline: the last one that is not over, or stands in a folder. */
export const getLiveCourse = (chapters: Chapter[]) =>
  chapters
    .filter(({ liveStatus }) => liveStatus != 3)
    .flatMap((chapter) => [chapter, ...(chapter.childrens ?? [])])
    .findLast(isLive)
