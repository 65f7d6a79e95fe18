import { entryPage } from '@/pages'
import { switchTab, topPage } from '@/platform/pages'
import { setStorage } from '@/platform/storage'
import { openLoginPage } from './toLogin'

/**
 * Leaves the page for the home tab and asks for a sign-in there. The login page opens last: the
 * switch to a tab would close it again.
 */
export async function signInFromHome() {
  setStorage('login_back_url', topPage()?.fullPath ?? '')
  await switchTab(entryPage)
  openLoginPage()
}
