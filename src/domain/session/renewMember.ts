import { useRootStore } from '@/store'
import type { UserInfo } from '@/store/types'
import { momentOfAsking } from '@/store/sums'
import { shopUserApi } from './shopUser'

/** Reloads the member's record for a page that shows it. Without an answer, the old one stays. */
export async function renewMember() {
  const store = useRootStore()
  const { uid } = store
  if (!uid) return
  const asked = momentOfAsking()
  const answer = await shopUserApi.getUserInfo().catch(() => undefined)
  // A late answer must not bring back a member who has signed out since.
  if (answer?.data && store.uid == uid) store.setUserInfo(answer.data, asked)
}

/** Shows a change that a service has just accepted, without waiting for the new record. */
export function showChange(change: Pick<UserInfo, 'nickname' | 'avatar' | 'phone'>) {
  const store = useRootStore()
  if (store.isLogin && !store.userInfo.isIdOnly)
    store.setUserInfo(change.phone ? { ...change, phonenumber: change.phone } : change)
  void store.getUserInfo()
}
