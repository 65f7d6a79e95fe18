import type { OpenPage } from '@/platform/pages'
import { keepSession, type TokenAnswer } from '@/store/api/token'
import { leaveSignInPage } from './signInFromHome'
import { takeMember } from './takeMember'

/**
 * Takes a granted sign-in over and leaves the page, wherever it stands by then. One that another has
 * overtaken leaves the page to that: closed too early, it would give the other up.
 */
export async function enter(granted: TokenAnswer, page: OpenPage) {
  keepSession(granted)
  if (await takeMember(granted.user_id)) await leaveSignInPage(page)
}
