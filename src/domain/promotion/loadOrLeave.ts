import { topPage, type OpenPage } from '@/platform/pages'
import { leadOn } from '@/platform/leadOn'
import type { Loadable } from '@/request/load/loadable'

/**
 * Loads the subject of a page, and resolves with whether it came. The page closes only if the shop
 * refuses and nothing shows yet. Without a network it stays, and offers to load again.
 */
export async function loadOrLeave(page: OpenPage, subject: Loadable<unknown>, away: () => unknown) {
  if (await subject.load()) return true
  const { state, failure } = subject
  if (state === 'failed' && failure?.kind === 'refused' && topPage() === page)
    void leadOn(page, failure.reason, away)
  return false
}
