import { topPage, type OpenPage } from '@/platform/pages'
import { Tips, type FollowUp } from '@/platform/tips'
import type { Loadable } from '@/request/load/loadable'

/**
 * Loads what a page is about, and says whether it came. Only the shop's refusal leads away, and not
 * from a page that shows already: without a network the page stays, and offers to load again.
 */
export async function loadOrLeave(page: OpenPage, subject: Loadable<unknown>, away: FollowUp) {
  if (await subject.load()) return true
  const { state, failure } = subject
  if (state === 'failed' && failure?.kind === 'refused' && topPage() === page)
    void Tips({ title: failure.reason }, away)
  return false
}
