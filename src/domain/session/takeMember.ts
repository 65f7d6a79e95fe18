import { shopUserApi } from './shopUser'
import { resetSignInGuard } from '@/request/signIn/signInGuard'
import { useRootStore } from '@/store'
import { endInvitation } from '@/store/actions/invitation'
import { useShopStore } from '@/store/shop'
import type { Id } from '@/store/types'

/** Loads who has just signed in. Rejects with what the shop says. */
export async function takeMember(userId: Id | undefined) {
  resetSignInGuard()
  // The school of a link that has not answered yet must not turn this member out later.
  endInvitation()
  useShopStore().SETUID(userId ?? '')
  const { data: member } = await shopUserApi.getUserInfo()
  const store = useRootStore()
  store.setUserInfo(member)
  void store.loadUserData()
}
