import { shopUserApi } from './shopUser'
import { setStorage } from '@/platform/storage'
import { storedToken } from '@/request/signIn/renewal'
import { resetSignInGuard } from '@/request/signIn/signInGuard'
import { useRootStore } from '@/store'
import { endInvitation } from '@/store/actions/invitation'
import { useShopStore } from '@/store/shop'
import { takeRecord, withLastChoice } from '@/store/tellSchool'
import type { Id } from '@/store/types'

/**
 * Loads who has just signed in. Rejects with what the shop says. Whoever gives up until then, or signs
 * in as somebody else, does not become this member later: then this ends with false.
 */
export async function takeMember(userId: Id | undefined) {
  const store = useRootStore()
  const token = storedToken()
  store.makeWayFor(userId)
  setStorage('tokenOwner', userId)
  resetSignInGuard()
  // The school of a link that has not answered yet must not turn this member out later.
  endInvitation()
  useShopStore().SETUID(userId ?? '')
  const { data } = await shopUserApi.getUserInfo()
  const member = await withLastChoice(data)
  if (token !== storedToken()) return false
  takeRecord(store, member)
  void store.loadUserData()
  return true
}
