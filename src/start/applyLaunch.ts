import { setStorage } from '@/platform/storage'
import { takeOverToken } from '@/request/signIn/linkToken'
import type { RootStore } from '@/store'
import { takeOwner } from '@/store/actions/otherWindows'
import { useShopStore } from '@/store/shop'
import type { Launch } from '@/platform/pages/launchAddress'

/** Applies the parameters of the link that opened the app. It signs in nobody without a token. */
export function applyLaunch({ query, token }: Launch, store: RootStore) {
  takeOwner(store)
  if (query.inviteeId) store.setInviteeId(query.inviteeId)
  // Whoever shared an earlier link has not brought the learner to this one, or to its school.
  if (query.orgDeptId) useShopStore().spread = 0
  if (token && store.isLogin && store.uid == query.memberId) takeOverToken(token)
  else if (token) {
    store.clearUserInfo()
    setStorage('token', token)
    setStorage('tokenOwner', query.memberId)
    if (query.memberId) store.setUserInfo({ userId: query.memberId, isIdOnly: true })
  }
  if (query.curMajorId) store.followLink(query.curMajorId)
}
