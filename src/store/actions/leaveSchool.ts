import { restSignInGuard } from '@/request/signIn/signInGuard'
import type { Id } from '../types'
import type { RootStore } from './types'

/** Whether this is the school that the phone is locked to, or its branch. */
export const isOwnSchool = ({ lockOrgId, childOrgId }: RootStore, id: Id) =>
  [lockOrgId, childOrgId].some((known) => known && known == id)

/**
 * Drops the member and the branch, which belong to the old school, without asking for a sign-in.
 */
export function leaveSchool(store: RootStore, { keepsMember = false } = {}) {
  if (!keepsMember) {
    if (store.isLogin) restSignInGuard()
    store.clearUserInfo()
  }
  store.setChildOrgId('')
}
