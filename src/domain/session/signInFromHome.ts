import { entryPage } from '@/pages'
import { cache } from '@/platform/storage/cache'
import {
  closePage,
  navigateTo,
  openPath,
  pagePath,
  switchTab,
  topPage,
  type OpenPage,
} from '@/platform/pages'
import { isSignInPage, loginPage } from './guard/toLogin'

/**
 * Leaves the page for the home tab and asks for a sign-in there. The login page opens last: the
 * switch to a tab would close it again.
 */
export async function signInFromHome() {
  cache.set('login_back_url', topPage()?.fullPath ?? '')
  await switchTab(entryPage)
  if (!isSignInPage(topPage()?.route)) await navigateTo(pagePath(loginPage, { leadsBack: 1 }))
}

/** Where the learner was when a sign-in was asked for. */
export function pageThatAsked() {
  const remembered = cache.get<string>('login_back_url')
  const route = remembered && remembered.replace(/^\//, '').split('?')[0]
  return remembered && !isSignInPage(route) ? remembered : entryPage
}

/** After a sign-in. The page that asked for it lies below, unless it was left for the home tab. */
export const leaveSignInPage = (page: OpenPage) =>
  page.query.leadsBack && page === topPage()
    ? openPath(pageThatAsked(), 'replace')
    : closePage(page)
