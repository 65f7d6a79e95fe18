import { getFreshStorage, setStorage } from '@/platform/storage'

/** Without a refresh token, its times say nothing. */
export const forgetSignIn = () => ['token', 'refresh_token'].forEach((key) => setStorage(key, null))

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
