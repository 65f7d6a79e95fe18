import { getStorage, setStorage } from '@/platform/storage'

/** Of several calls that are refused together, only the first one asks for sign-in. */
const flag = 'login_auth_401'

/** True for the one caller that may ask. */
export function mayAskForSignIn() {
  if (getStorage(flag) === 1) return false
  setStorage(flag, 1)
  return true
}

/** At launch, after a sign-in, and when a sign-in page has opened or closed. */
export const resetSignInGuard = () => setStorage(flag, 0)
