import { topPage } from '@/platform/pages'
import { getFreshStorage, getStorage, whenSaved } from '@/platform/storage'
import { storedMemberId, storedToken } from '@/request/signIn/presentMember'
import { isSignInPage } from '../loginPage'
import { readSignInAnew } from '../storedSignIn'
import type { Id } from '../types'
import type { RootStore } from './types'

/** Restarts this window if another one has changed the phone's school. */
export async function followToSchool(store: RootStore) {
  const school = await getFreshStorage<Id>('lockOrgId')
  if ((school || '') == (store.lockOrgId || '')) return
  await whenSaved()
  location.reload()
  await new Promise(() => {})
}

/**
 * All windows of a phone share one member, so a sign-in or sign-out in one of them counts in all.
 */
export async function followOtherWindows(store: RootStore) {
  const known = storedToken()
  await readSignInAnew()
  if (!storedToken()) return store.isLogin ? store.clearUserInfo() : undefined
  await followToSchool(store)
  // A sign-in in this window is already being handled.
  const isOwn = storedToken() === known && isSignInPage(topPage()?.route)
  if (store.isLogin || !isOwn) takeOwner(store)
}

/**
 * The stored sign-in decides who the member is. Their record has to be loaded again: the stored one
 * may be old, or belong to another member whose window has overwritten it.
 */
export function takeOwner(store: RootStore) {
  const owner = getStorage<Id>('tokenOwner') || storedMemberId()
  if (owner == store.uid) return
  store.makeWayFor(owner)
  if (owner && storedToken()) store.setUserInfo({ userId: owner, isIdOnly: true })
}
