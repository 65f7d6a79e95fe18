import { openPath, topPage } from '@/platform/pages'
import { setStorage } from '@/platform/storage'
import { logger } from '@/util/logger'
import { asksByItself, openLoginPage } from '../loginPage'
import type { RootState } from '../state'

const log = logger('store/mutations/navigation')

/** What a tapped element says: the page it opens and whether that needs a sign-in. */
interface PageTarget {
  page?: string
  allow?: unknown
  nobind?: unknown
}

/** An attribute counts without a value too. */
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

    /** The sign-in prompt of the school service: the login page, on top of what asked for it. */
    setLoginModal() {
      const address = topPage()?.fullPath ?? ''
      // Without its values: those of an agreement's pages are ID numbers and phones.
      log.info('当前打开的页面', topPage()?.route)
      setStorage('login_back_url', address)
      openLoginPage()
    },
  }
}
