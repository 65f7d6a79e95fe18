import { restSignInGuard } from '@/request/signIn/signInGuard'
import type { RootStore } from './types'

/** The member belongs to the school that the phone leaves. Nothing asks them to sign in again. */
export function endMembership(store: RootStore) {
  if (store.isLogin) restSignInGuard()
  store.clearUserInfo()
}
