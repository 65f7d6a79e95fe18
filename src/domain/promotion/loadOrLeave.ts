import { topPage, type OpenPage } from '@/platform/pages'
import { leadOn } from '@/platform/leadOn'
import type { Loadable } from '@/request/load/loadable'

/**
 * Loads what a page is about, and says whether it came. Only the shop's refusal leads away, and not
 * from a page that shows already: without a network the page stays, and offers to load again.
 */
export async function loadOrLeave(page: OpenPage, subject: Loadable<unknown>, away: () => unknown) {
  if (await subject.load()) return true
  const { state, failure } = subject
  if (state === 'failed' && failure?.kind === 'refused' && topPage() === page)
    void leadOn(page, failure.reason, away)
  return false
}
