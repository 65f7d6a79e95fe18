import { isMadeFor } from '@/domain/course/isMadeFor'
import type { Wish } from '@/domain/learning/start/chapterToStart'
import type { OpenPage } from '@/platform/pages'
import type { Id } from '@/store/types'

/**
 * Reads what a lesson's address says about the member it was made for. Another member does not
 * start at their place either.
 */
export function claimsOf(page: Pick<OpenPage, 'owner' | 'query'>, member?: Id) {
  const { owner, query } = page
  const isTheirs = isMadeFor(page, member)
  const wish: Wish = isTheirs || !owner ? query : {}
  return {
    /** The member owns the course through a package or another year's version. */
    isOwned: isTheirs && query.canplay === '1',
    /** Whether the package allows downloads. Undefined when the course itself decides. */
    mayDownload: isTheirs && query.isMeal === '1' ? query.canDownload === '1' : undefined,
    /** Their record of a course that they no longer own shows no offer. */
    isFromLectureRecord: isTheirs && query.isFromLectureRecord === '1',
    wish,
  }
}
