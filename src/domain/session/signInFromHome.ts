import { entryPage, findPage } from '@/pages'
import { removeStorage } from '@/platform/storage'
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
  // An address that names its member may be that of another one.
  const isPersonal = remembered && findPage(remembered)?.endsWithMember
  return remembered && !isPersonal && !isSignInPage(route) ? remembered : entryPage
}

/** What a guest wrote into a form waits here for the sign-in that it asked for, and for no later one. */
export const guestDraft = 'feedbackDraft'

/** After a sign-in. The page that asked for it lies below, unless it was left for the home tab. */
export async function leaveSignInPage(page: OpenPage) {
  await (page.query.leadsBack && page === topPage()
    ? openPath(pageThatAsked(), 'replace')
    : closePage(page))
  removeStorage(guestDraft)
}
