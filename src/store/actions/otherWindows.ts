import { topPage } from '@/platform/pages'
import { getFreshStorage, getStorage, whenSaved } from '@/platform/storage'
import { storedToken } from '@/request/signIn/renewal'
import { isSignInPage } from '../loginPage'
import { readSignInAnew } from '../storedSignIn'
import type { Id } from '../types'
import type { RootStore } from './types'

/** Where another window has taken the phone to another school, this one begins anew there. */
export async function followToSchool(store: RootStore) {
  const school = await getFreshStorage<Id>('lockOrgId')
  if ((school || '') == (store.lockOrgId || '')) return
  await whenSaved()
  location.reload()
  await new Promise(() => {})
}

/**
 * All windows of a phone have one member: whoever has signed in or out in another one has done so
 * here too.
 */
export async function followOtherWindows(store: RootStore) {
  const known = storedToken()
  await readSignInAnew()
  if (!storedToken()) return store.isLogin ? store.clearUserInfo() : undefined
  await followToSchool(store)
  // A sign-in in this window takes its own steps.
  const isOwn = storedToken() === known && isSignInPage(topPage()?.route)
  if (store.isLogin || !isOwn) takeOwner(store)
}

/**
 * Whoever the stored sign-in belongs to is the member. Their record has yet to be asked for: the
 * stored one may be old, or that of another member, whose window has written over it.
 */
export function takeOwner(store: RootStore) {
  const owner = getStorage<Id>('tokenOwner') || getStorage('userInfo')?.userId
  if (owner == store.uid) return
  store.makeWayFor(owner)
  if (owner && storedToken()) store.setUserInfo({ userId: owner, isIdOnly: true })
}
