import { getFreshStorage, getStorage, setStorage } from '@/platform/storage'

/**
 * Forgets the sign-in that this window knows of. Where it knows none, another window may have stored
 * one, which stands. Without a refresh token, its times say nothing.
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

/** Another window may have signed out, or somebody else in. */
export const readSignInAnew = () => Promise.all(keys.map(getFreshStorage))
