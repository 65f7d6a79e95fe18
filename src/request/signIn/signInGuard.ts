import { getStorage, setStorage } from '@/platform/storage'
import { storedToken } from './presentMember'

/** While it is set, refused requests do not open the login page. */
const flag = 'login_auth_401'

let isUntouched = false

/** Called when a start, or a return to the app, finds a member signed in. */
export function awaitFirstTap() {
  isUntouched = true
  addEventListener('pointerdown', () => (isUntouched = false), { once: true, capture: true })
}

/**
 * The sign-in turned out to have ended before the learner did anything. That must not open the
 * login page, whichever request or page notices it first.
 */
export const hasEndedUnasked = () => isUntouched && !storedToken()

/**
 * Returns true to only one caller: when several requests are refused together, the first one opens
 * the login page.
 */
export function mayAskForSignIn() {
  if (getStorage(flag) === 1 || hasEndedUnasked()) return false
  restSignInGuard()
  return true
}

/**
 * Keeps the login page closed until the next tap. When the learner gives up signing in, the page
 * below repeats the refused request, and must not lead straight back.
 */
export function restSignInGuard() {
  setStorage(flag, 1)
  addEventListener('pointerdown', resetSignInGuard, { once: true, capture: true })
}

/** Called at launch, after a sign-in, and when a sign-in page has opened. */
export function resetSignInGuard() {
  setStorage(flag, 0)
}
