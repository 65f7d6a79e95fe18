import { openOnce, topPage } from '@/platform/pages'
import { setStorage } from '@/platform/storage'
import { logger } from '@/util/logger'

const log = logger('store/loginPage')

export const loginPage = '/packages/shop/pages/users/login/index'

const signInPages = [
  'packages/shop/pages/users/login/index',
  'packages/shop/pages/users/wechat_login/index',
  'packages/shop/pages/users/app_login/index',
]
export const isSignInPage = (route?: string) => signInPages.includes(route ?? '')

/**
 * Opens the login page on top of the page that needs a sign-in, unless the learner is already signing
 * in.
 */
export function toLogin() {
  const page = topPage()
  if (isSignInPage(page?.route)) return
  // Without the values of its query, which contain ID numbers and phones on agreement pages.
  log.info('当前打开的页面', page?.route)
  setStorage('login_back_url', page?.fullPath ?? '')
  void openOnce(loginPage)
}
