// Agreed for this client, and unused: no build contains it.
import type { ToastOptions } from '@/platform/feedback'
import { leadOn } from '@/platform/leadOn'
import { navigateBack, openPath, topPage } from '@/platform/pages'
import type { Failure } from '@/request/outcome/failure'

interface Tip {
  /** A text, or the failure of a request. */
  title: string | Failure
  icon?: ToastOptions['icon']
}

type FollowUp =
  | (() => unknown)
  | string
  | { tab?: 2 | 4 | 5; url: string }
  /** Goes back this many pages. */
  | { tab: 3; url?: number | string }

const openings = { 2: 'push', 4: 'switchTab', 5: 'replace' } as const

/**
 * Shows a message and then takes the next step. Use `toast`, `tellFailure` and `leadOn` instead,
 * whose names say what they do.
 */
export function Tips({ title, icon }: Tip, next: FollowUp = () => {}) {
  const message = typeof title === 'string' ? title : title.reason
  return leadOn(topPage()!, message, () => follow(next), { icon })
}

function follow(next: FollowUp) {
  if (typeof next === 'function') return next()
  if (typeof next === 'string') return openPath(next)
  if (next.tab === 3) return navigateBack(Number(next.url) || 1)
  return openPath(next.url, openings[next.tab ?? 2])
}
