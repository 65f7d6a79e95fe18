import { cache } from '@/platform/storage/cache'
import { openOnce, topPage } from '@/platform/pages'

export const loginPage = '/packages/shop/pages/users/login/index'

const signInPages = [
  'packages/shop/pages/users/login/index',
  'packages/shop/pages/users/wechat_login/index',
  'packages/shop/pages/users/app_login/index',
]
export const isSignInPage = (route?: string) => signInPages.includes(route ?? '')

/** Opens the login page, unless the learner is already about to sign in. */
export function openLoginPage() {
  if (!isSignInPage(topPage()?.route)) void openOnce(loginPage)
}

/** Nothing opens for these pages, because they show a prompt of their own. */
const ownPrompt = ['pages/user/index', '/pages/user/index']
export const asksByItself = () => ownPrompt.includes(cache.get<string>('login_back_url') || '')
