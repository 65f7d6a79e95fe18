import { chapterRows, chapterWithId } from '@/domain/course/chapterTree'
import type { Chapter } from '@/domain/course/chapter'
import type { VideoLog } from '../records/videoLog'
import type { Query } from '@/platform/pages'
import { logOf } from '../records/progress'

/** What a link to a lecture record says; it holds for the page's first start alone. */
export type Wish = Partial<Pick<Query, 'moduleId' | 'replay' | 'playTime'>>

/** The chapter with which a course opens. Without `logs` nothing is resumed. */
export function chapterToStart(chapters: Chapter[], logs: VideoLog[] | undefined, wish: Wish) {
  if (!logs) return chapterRows(chapters).find(({ isAudition }) => isAudition == 1)
  if (!logs[0]) return chapterRows(chapters)[0]
  return chapterWithId(chapters, wish.moduleId || logs[0].moduleId)
}

/** The link's second, where no record of the chapter tells a better one. */
export function wishedSecond({ chapterId }: Chapter, logs: VideoLog[] | undefined, wish: Wish) {
  const isWished = wish.replay === '0' && !logOf(logs ?? [], chapterId)
  return isWished ? Math.max(0, Number(wish.playTime) || 0) : undefined
}
