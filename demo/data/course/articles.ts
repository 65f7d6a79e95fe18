import { newsBodies } from '../newsBodies'
import { chapterWithId } from './chapters'

/** The text of an article chapter, in the form of a news item. */
export function articleOf(chapterId: unknown) {
  const chapter = chapterWithId(chapterId)
  if (chapter?.type !== 4) return undefined
  const title = chapter.chapterName
  const memo = '学完这门课，别忘了按时报名。下面是今年的时间安排。'
  return { title, memo, remark: newsBodies[0]!(title, memo) }
}
