import { useRootStore } from '@/store'
import type { UserInfo } from '@/store/types'
import { momentOfAsking } from '@/store/sums'
import { refusal } from '@/request/outcome/failure'
import { shopUserApi } from './shopUser'

/** Reloads the member's record, with balance and commission. Rejects if it cannot. */
export async function reloadMember(): Promise<UserInfo> {
  const store = useRootStore()
  const { uid } = store
  const asked = momentOfAsking()
  const { data } = await shopUserApi.getUserInfo()
  // A late answer must not bring back a member who has signed out since.
  if (!data || store.uid != uid) throw refusal('加载失败')
  store.setUserInfo(data, asked)
  return data
}

/** The same for pages on which the old record may stay. Resolves with whether the new one came. */
export const renewMember = async () =>
  useRootStore().isLogin && reloadMember().then(Boolean, () => false)

/** Shows a change that a service has just accepted, without waiting for the new record. */
export function showChange(change: Pick<UserInfo, 'nickname' | 'avatar' | 'phone'>) {
  const store = useRootStore()
  if (store.isLogin && !store.userInfo.isIdOnly)
    store.setUserInfo(change.phone ? { ...change, phonenumber: change.phone } : change)
  void store.getUserInfo()
}
