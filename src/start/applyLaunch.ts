import { getStorage, setStorage } from '@/platform/storage'
import type { RootStore } from '@/store'
import type { Id } from '@/store/types'
import type { Launch } from '@/platform/pages/launchAddress'

/** Takes over what the link that opened the app says. A member counts only with a token. */
export function applyLaunch({ query, token }: Launch, store: RootStore) {
  // A window that had not heard of the last sign-in may have written its own member over the new one.
  const owner = getStorage<Id>('tokenOwner')
  if (owner) store.makeWayFor(owner)
  // The last run ended while the record of who had just signed in was on its way.
  if (owner && getStorage('token') && !store.isLogin)
    store.setUserInfo({ userId: owner, isIdOnly: true })
  if (query.inviteeId) store.setInviteeId(query.inviteeId)
  if (token) {
    store.clearUserInfo()
    setStorage('token', token)
    setStorage('tokenOwner', query.memberId)
    if (query.memberId) store.setUserInfo({ userId: query.memberId, isIdOnly: true })
  }
  if (query.curMajorId) store.followLink(query.curMajorId)
}
