import { setStorage } from '@/platform/storage'
import type { RootStore } from '@/store'
import type { Launch } from '@/platform/pages/launchAddress'

/** Takes over what the link that opened the app says. A member counts only with a token. */
export function applyLaunch({ query, token }: Launch, store: RootStore) {
  if (query.inviteeId) store.setInviteeId(query.inviteeId)
  if (token) {
    store.clearUserInfo()
    setStorage('expires_in', null)
    setStorage('refresh_token_expires_in', null)
    setStorage('token', token)
    if (query.memberId) store.setUserInfo({ userId: query.memberId, isIdOnly: true })
  }
  if (query.curMajorId) {
    store.setCurMajorId(query.curMajorId)
    store.setShareMajorId(query.curMajorId)
  }
}
