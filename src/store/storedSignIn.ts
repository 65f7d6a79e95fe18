import { getFreshStorage, getStorage, setStorage } from '@/platform/storage'
import { storedToken } from '@/request/signIn/presentMember'
import type { UserInfo } from './types'

/**
 * Deletes the sign-in that this window knows. If it knows none, another window may have stored one,
 * which stays. Without a refresh token, the stored times mean nothing.
 */
export function forgetSignIn() {
  for (const key of ['token', 'refresh_token']) if (getStorage(key)) setStorage(key, null)
}

/** What a link has replaced in the sign-in of its own member. */
let former: { token: string; due: unknown; by: string } | undefined
const due = 'refresh_token_expires_in'

/**
 * Uses the token of a link for the member who is signed in already. Nobody knows when it ends, so
 * the start asks. An old message contains one that has ended, and then the former comes back.
 */
export function takeOverToken(token: string) {
  former = { token: storedToken(), due: getStorage(due), by: token }
  setStorage('token', token)
  setStorage(due, Number.MAX_SAFE_INTEGER)
}

/** Returns false if the present token has not replaced any. */
export function restoreToken() {
  if (!former?.token || former.by !== storedToken()) return false
  setStorage('token', former.token)
  setStorage(due, former.due)
  former = undefined
  return true
}

/**
 * The present token is good, so the former is not needed. Returns whether there was one: a link may
 * have signed the same member in at another school.
 */
export function confirmToken() {
  const isNew = former?.by === storedToken()
  former = undefined
  return isNew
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

/** A member has signed in whose record is still on its way. It may name a major. */
export const awaitsRecord = ({ userInfo }: { userInfo: UserInfo }) =>
  Boolean(storedToken()) && (!userInfo.userId || Boolean(userInfo.isIdOnly))
