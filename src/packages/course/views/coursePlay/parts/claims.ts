import type { Wish } from '@/domain/learning/start/chapterToStart'
import type { OpenPage } from '@/platform/pages'
import type { Id } from '@/store/types'

/**
 * What a lesson's address says of the member for whom it was made. What it allows counts for them
 * alone, since anybody can open an address; where they were counts for nobody else.
 */
export function claimsOf({ owner, query }: Pick<OpenPage, 'owner' | 'query'>, member?: Id) {
  const isTheirs = Boolean(owner) && owner == member
  const wish: Wish = isTheirs || !owner ? query : {}
  return {
    /** The course is theirs in a way that the school does not tell of the course itself. */
    isOwned: isTheirs && query.canplay === '1',
    /** Whether the package lets its lessons be downloaded; nothing where the course itself decides. */
    mayDownload: isTheirs && query.isMeal === '1' ? query.canDownload === '1' : undefined,
    wish,
  }
}
