import type { Wish } from '@/domain/learning/start/chapterToStart'
import type { OpenPage } from '@/platform/pages'
import type { Id } from '@/store/types'

/**
 * Reads what a lesson's address says about the member it was made for. Anybody can open an address,
 * so its permissions apply only to that member. Another member does not start at their place
 * either.
 */
export function claimsOf({ owner, query }: Pick<OpenPage, 'owner' | 'query'>, member?: Id) {
  const isTheirs = Boolean(owner) && owner == member
  const wish: Wish = isTheirs || !owner ? query : {}
  return {
    /** The member owns the course through a package or another year's version. */
    isOwned: isTheirs && query.canplay === '1',
    /** Whether the package allows downloads. Undefined when the course itself decides. */
    mayDownload: isTheirs && query.isMeal === '1' ? query.canDownload === '1' : undefined,
    wish,
  }
}
