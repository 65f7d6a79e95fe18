import type { PageAddress } from '@/pages'
import { toast } from './feedback'
import { navigateBack, navigateTo, openPath, redirectTo, switchTab, topPage } from './pages'

/** Where to go after a message: a page, or a way of getting there. */
export type FollowUp =
  | string
  | (() => void)
  | { tab?: undefined; url: string }
  | { tab: 2 | 4 | 5; url: PageAddress }
  | { tab: 3; url?: number | string }

interface Tip {
  /** A text, or whatever a call to the shop service was rejected with. */
  title: unknown
  icon?: 'success' | 'error' | 'none'
}

const duration = 1500

/**
 * Says why the shop service refused a call, or leads on after a message, unless the learner has left
 * the page meanwhile. Ends when that is done. A message alone is a `toast`.
 */
export async function Tips({ title, icon }: Tip, then?: FollowUp) {
  const text = textOf(title)
  if (text) toast(text, { icon, duration })
  if (!then) return
  const page = topPage()
  await new Promise<void>((resolve) => {
    setTimeout(
      () => {
        if (page === topPage()) follow(then)
        resolve()
      },
      text ? duration : 0,
    )
  })
}

/** A call's failure has a reason, an error its message. The login page speaks for itself. */
function textOf(title: unknown) {
  if (typeof title !== 'object' || title === null) return String(title ?? '')
  const { kind, reason, message } = title as { kind?: string; reason?: string; message?: string }
  return kind === 'signedOut' ? '' : (reason ?? message ?? '')
}

function follow(then: FollowUp) {
  if (typeof then === 'function') return then()
  if (typeof then === 'string') return void openPath(then)
  switch (then.tab) {
    case 2:
      return void navigateTo(then.url)
    case 3:
      return void navigateBack(Number(then.url) || 1)
    case 4:
      return void switchTab(then.url)
    case 5:
      return void redirectTo(then.url)
    default:
      return void openPath(then.url)
  }
}
