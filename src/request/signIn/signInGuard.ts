import { getStorage, setStorage } from '@/platform/storage'

/** While it is set, refused calls ask for no sign-in. */
const flag = 'login_auth_401'

let isUntouched = false

/** At a start, or a return, that finds somebody signed in. */
export function awaitFirstTap() {
  isUntouched = true
  addEventListener('pointerdown', () => (isUntouched = false), { once: true, capture: true })
}

/**
 * The sign-in was found to have ended before the learner has asked for anything. That leads to no
 * login page, whichever call or page is the first to hear of it.
 */
export const hasEndedUnasked = () => isUntouched && !getStorage('token')

/** True for the one caller that may ask: of several calls refused together it is the first. */
export function mayAskForSignIn() {
  if (getStorage(flag) === 1 || hasEndedUnasked()) return false
  restSignInGuard()
  return true
}

/**
 * Lets nobody ask before the next tap. Where a sign-in was given up, the page that returns asks
 * again for what was refused, and must not lead straight back to the login page.
 */
export function restSignInGuard() {
  setStorage(flag, 1)
  addEventListener('pointerdown', resetSignInGuard, { once: true, capture: true })
}

/** At launch, after a sign-in, and when a sign-in page has opened. */
export function resetSignInGuard() {
  setStorage(flag, 0)
}
