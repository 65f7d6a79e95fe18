import { getFreshStorage, getStorage, setStorage } from '@/platform/storage'
import { formerTokenKey } from '@/request/signIn/linkToken'
import { storedToken } from '@/request/signIn/presentMember'
import type { UserInfo } from './types'

/**
 * Deletes the sign-in that this window knows. If it knows none, another window may have stored one,
 * which stays. Without a refresh token, the stored times mean nothing.
 */
export function forgetSignIn() {
  for (const key of ['token', 'refresh_token', formerTokenKey])
    if (getStorage(key)) setStorage(key, null)
}

const keys = [
  'token',
  'refresh_token',
  'expires_in',
  'refresh_token_expires_in',
  'tokenOwner',
  'userInfo',
  formerTokenKey,
]

/** Another window may have signed the member out, or another one in. */
export const readSignInAnew = () => Promise.all(keys.map(getFreshStorage))

/** A member has signed in whose record is still on its way. It may name a major. */
export const awaitsRecord = ({ userInfo }: { userInfo: UserInfo }) =>
  Boolean(storedToken()) && (!userInfo.userId || Boolean(userInfo.isIdOnly))
