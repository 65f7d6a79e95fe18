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
import { isSignInPage, loginPage } from '@/store/loginPage'

/**
 * Leaves the page for the home tab and asks for a sign-in there. The login page has to open last,
 * because the switch to a tab closes it.
 */
export async function signInFromHome() {
  cache.set('login_back_url', topPage()?.fullPath ?? '')
  await switchTab(entryPage)
  if (!isSignInPage(topPage()?.route)) await navigateTo(pagePath(loginPage, { leadsBack: 1 }))
}

/** The page where the learner was asked to sign in. */
export function pageThatAsked() {
  const remembered = cache.get<string>('login_back_url')
  const route = remembered && remembered.replace(/^\//, '').split('?')[0]
  // If an address names its member, it may belong to somebody else.
  const isPersonal = remembered && findPage(remembered)?.endsWithMember
  return remembered && !isPersonal && !isSignInPage(route) ? remembered : entryPage
}

/** Keeps what a guest wrote into a form, until the sign-in that the form asked for. */
export const guestDraft = 'feedbackDraft'

/**
 * Leaves the page after a sign-in. The page that asked for it is below, except after
 * `signInFromHome`.
 */
export async function leaveSignInPage(page: OpenPage) {
  await (page.query.leadsBack && page === topPage()
    ? openPath(pageThatAsked(), 'replace')
    : closePage(page))
  removeStorage(guestDraft)
}
