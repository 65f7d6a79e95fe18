import { topPage } from '@/platform/pages'
import { cache } from '@/platform/storage/cache'
import { asksByItself, isSignInPage, openLoginPage } from '@/store/loginPage'
import { useShopStore } from '@/store/shop'
import { firstOfBurst } from '@/util/firstOfBurst'

export { isSignInPage, loginPage } from '@/store/loginPage'

/** Remembers the top page and opens the login page. */
export function _toLogin() {
  useShopStore().LOGOUT()
  const page = topPage()
  if (isSignInPage(page?.route)) return
  const asked = asksByItself()
  cache.set('login_back_url', page?.fullPath ?? '')
  if (!asked) openLoginPage()
}

/** Several calls in a row open only one login page. */
export const toLogin = firstOfBurst(_toLogin, 800)
