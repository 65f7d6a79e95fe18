import { chapterRows, chapterWithId } from '@/domain/course/chapterTree'
import type { Chapter } from '@/domain/course/chapter'
import type { VideoLog } from '../records/videoLog'
import type { Query } from '@/platform/pages'

/** The values in a link to a lecture record. They count for the page's first start only. */
export type Wish = Partial<Pick<Query, 'moduleId' | 'replay' | 'playTime'>>

/** The chapter with which a course opens. Without `logs`, nothing is resumed. */
export function chapterToStart(chapters: Chapter[], logs: VideoLog[] | undefined, wish: Wish) {
  if (!logs) return chapterRows(chapters).find(({ isAudition }) => isAudition == 1)
  if (!logs[0]) return chapterRows(chapters)[0]
  return chapterWithId(chapters, wish.moduleId || logs[0].moduleId)
}
