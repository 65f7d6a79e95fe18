import { useRootStore } from '@/store'
import type { UserInfo } from '@/store/types'
import { momentOfAsking } from '@/store/sums'
import { shopUserApi } from './shopUser'

/** Brings the member's record up to date for a page that shows it. Without an answer it stays. */
export async function renewMember() {
  const store = useRootStore()
  const { uid } = store
  if (!uid) return
  const asked = momentOfAsking()
  const answer = await shopUserApi.getUserInfo().catch(() => undefined)
  // A late answer must not bring back a member who has signed out meanwhile.
  if (answer?.data && store.uid == uid) store.setUserInfo(answer.data, asked)
}

/** Shows what a service has just taken, whenever the record that says so comes. */
export function showChange(change: Pick<UserInfo, 'nickname' | 'avatar' | 'phone'>) {
  const store = useRootStore()
  if (store.isLogin && !store.userInfo.isIdOnly)
    store.setUserInfo(change.phone ? { ...change, phonenumber: change.phone } : change)
  void store.getUserInfo()
}
