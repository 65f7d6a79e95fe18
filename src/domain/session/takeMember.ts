import { shopUserApi } from './shopUser'
import { setStorage } from '@/platform/storage'
import { resetSignInGuard } from '@/request/signIn/signInGuard'
import { storedToken } from '@/request/signIn/presentMember'
import { useRootStore } from '@/store'
import { endInvitation } from '@/store/actions/invitation'
import { useShopStore } from '@/store/shop'
import { takeRecord, withLastChoice } from '@/store/memberChoices'
import type { Id } from '@/store/types'

/**
 * Loads the member who has just signed in. Rejects with the shop's reason. If the learner cancels
 * in the meantime or signs in as somebody else, it ignores the answer and returns false.
 */
export async function takeMember(userId: Id | undefined) {
  const store = useRootStore()
  const token = storedToken()
  store.makeWayFor(userId)
  setStorage('tokenOwner', userId)
  resetSignInGuard()
  // If the school of a link answers only later, it must not sign this member out.
  endInvitation()
  useShopStore().SETUID(userId ?? '')
  const { data } = await shopUserApi.getUserInfo()
  const member = await withLastChoice(data)
  if (token !== storedToken()) return false
  takeRecord(store, member)
  void store.loadUserData()
  return true
}
