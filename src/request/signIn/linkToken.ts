import { getStorage, removeStorage, setStorage } from '@/platform/storage'
import { storedToken } from './presentMember'

/** What the token of a link has replaced in the sign-in of its own member. */
interface Former {
  token: string
  due: unknown
  by: string
}

const dueKey = 'refresh_token_expires_in'
/** It is stored, because the learner may reload or close the app before anybody has answered. */
export const formerTokenKey = 'formerToken'

function readFormer() {
  const former = getStorage<Former | null>(formerTokenKey)
  return former && former.by === storedToken() ? former : undefined
}

/**
 * Uses the token of a link for the member who is signed in already. Nobody knows when it ends, so
 * the start asks. An old message contains one that has ended, and then the former comes back.
 */
export function takeOverToken(token: string) {
  if (token === storedToken()) return
  // If nobody has confirmed the token of the last link, the one before it is still the good one.
  const former = readFormer() ?? { token: storedToken(), due: getStorage(dueKey) }
  setStorage(formerTokenKey, { ...former, by: token })
  setStorage('token', token)
  setStorage(dueKey, Number.MAX_SAFE_INTEGER)
}

/** Returns false if the present token has not replaced any. */
export function restoreToken() {
  const former = readFormer()
  if (!former?.token) return false
  setStorage('token', former.token)
  setStorage(dueKey, former.due)
  removeStorage(formerTokenKey)
  return true
}

/**
 * The present token is good, so the former is not needed. Returns whether there was one: a link may
 * have signed the same member in at another school.
 */
export function confirmToken() {
  const isNew = Boolean(readFormer())
  if (getStorage(formerTokenKey)) removeStorage(formerTokenKey)
  return isNew
}
