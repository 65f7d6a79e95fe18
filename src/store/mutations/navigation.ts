import { openPath, topPage } from '@/platform/pages'
import { setStorage } from '@/platform/storage'
import { logger } from '@/util/logger'
import { asksByItself, openLoginPage } from '../loginPage'
import type { RootState } from '../state'

const log = logger('store/mutations/navigation')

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
      else if (!asksByItself()) openLoginPage()
    },

    /** Opens the school service's login page on top of the page that needs a sign-in. */
    setLoginModal() {
      const address = topPage()?.fullPath ?? ''
      // Without the values of its query, which contain ID numbers and phones on agreement pages.
      log.info('当前打开的页面', topPage()?.route)
      setStorage('login_back_url', address)
      openLoginPage()
    },
  }
}
