import type { OpenPage } from '@/platform/pages'
import { keepSession, type TokenAnswer } from '@/store/api/token'
import { leaveSignInPage } from './signInFromHome'
import { takeMember } from './takeMember'

/** Takes a granted sign-in over and leaves the page, wherever it stands by then. */
export async function enter(granted: TokenAnswer, page: OpenPage) {
  keepSession(granted)
  await takeMember(granted.user_id)
  await leaveSignInPage(page)
}
