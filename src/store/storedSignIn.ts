import { getFreshStorage, getStorage, setStorage } from '@/platform/storage'

/**
 * Deletes the sign-in that this window knows. If it knows none, another window may have stored one,
 * which stays. Without a refresh token, the stored times mean nothing.
 */
export function forgetSignIn() {
  for (const key of ['token', 'refresh_token']) if (getStorage(key)) setStorage(key, null)
}

const keys = [
  'token',
  'refresh_token',
  'expires_in',
  'refresh_token_expires_in',
  'tokenOwner',
  'userInfo',
]

/** Another window may have signed the member out, or another one in. */
export const readSignInAnew = () => Promise.all(keys.map(getFreshStorage))
