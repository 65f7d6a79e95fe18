import { openPath } from '@/platform/pages'
import { toLogin } from '../loginPage'
import type { RootState } from '../state'

/** What a tapped element contains: the page it opens, and whether that needs a sign-in. */
interface PageTarget {
  page?: string
  allow?: unknown
  nobind?: unknown
}

/** An attribute without a value counts too. */
const isSaid = (value: unknown) => value !== undefined && value !== null && value !== false

export function navigationMutations(state: RootState) {
  return {
    /** Opens the page that the tapped element names in `data-page`. */
    toPage(tapped: Event | PageTarget) {
      const { page, allow, nobind } =
        tapped instanceof Event
          ? ({ ...(tapped.currentTarget as HTMLElement).dataset } as PageTarget)
          : tapped
      if (isSaid(nobind) || !page) return
      if (state.userInfo?.userId || isSaid(allow)) void openPath(page)
      else toLogin()
    },

    setLoginModal: toLogin,
  }
}
