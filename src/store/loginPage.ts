import { cache } from '@/platform/storage/cache'
import { openOnce, topPage } from '@/platform/pages'

export const loginPage = '/packages/shop/pages/users/login/index'

const signInPages = [
  'packages/shop/pages/users/login/index',
  'packages/shop/pages/users/wechat_login/index',
  'packages/shop/pages/users/app_login/index',
]
export const isSignInPage = (route?: string) => signInPages.includes(route ?? '')

/** Opens the login page, unless the learner is about to sign in already. */
export function openLoginPage() {
  if (!isSignInPage(topPage()?.route)) void openOnce(loginPage)
}

/** Where these pages asked for sign-in, nothing opens: they show their own prompt. */
const ownPrompt = ['pages/user/index', '/pages/user/index']
export const asksByItself = () => ownPrompt.includes(cache.get<string>('login_back_url') || '')
