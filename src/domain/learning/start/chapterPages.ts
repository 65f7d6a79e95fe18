import type { Chapter } from '@/domain/course/chapter'
import { openChapterPage } from './openChapterPage'

/** Opens the pages of chapters without a video, unless the learner has chosen something else since. */
export function chapterPages() {
  /** About to open. Logging in to a class twice would throw the learner out. */
  const opening = new Map<Chapter['chapterId'], Promise<void>>()
  /** The chapter that the learner has tapped last, or a mark for a course chosen after it. */
  let wanted: Chapter['chapterId'] | symbol | undefined

  async function enter(chapter: Chapter) {
    const before = wanted
    try {
      await openChapterPage(chapter, () => wanted === before || wanted === chapter.chapterId)
    } finally {
      opening.delete(chapter.chapterId)
    }
  }

  return {
    /** The learner has tapped a chapter, with or without a video. */
    tapped: ({ chapterId }: Chapter) => void (wanted = chapterId),
    /** The learner has chosen another course, so nothing may open over it any more. */
    forgetTap: () => void (wanted = Symbol()),
    open(chapter: Chapter) {
      const opened = opening.get(chapter.chapterId) ?? enter(chapter)
      opening.set(chapter.chapterId, opened)
      return opened
    },
  }
}
