import type { OpenPage } from '@/platform/pages'
import { keepSession, type TokenAnswer } from '@/store/api/token'
import { leaveSignInPage } from './signInFromHome'
import { takeMember } from './takeMember'

/**
 * Stores a successful sign-in and closes its page, even if that is no longer on top. If another
 * sign-in has started since, that one closes the page: closing it earlier would cancel it. Calls
 * `hasEntered` before that, because the next page may take long on a bad line.
 */
export async function enter(granted: TokenAnswer, page: OpenPage, hasEntered?: () => void) {
  keepSession(granted)
  if (!(await takeMember(granted.user_id))) return
  hasEntered?.()
  await leaveSignInPage(page)
}
