import { parseQuery, stringifyQuery, type Query } from '@/platform/pages/address'
import { setStorage } from '@/platform/storage'
import type { RootStore } from '@/store'

export interface Launch {
  query: Query
  /** Signs the learner in; kept apart, since pages, logs and shared links carry the query. */
  token?: string
}

/** Reads the address that opened the app and takes the token out of the address bar. */
export function readLaunch(): Launch {
  const { token, ...query } = parseQuery(location.search)
  if (token) {
    const rest = stringifyQuery(query)
    history.replaceState(history.state, '', location.pathname + (rest && `?${rest}`))
  }
  query.orgDeptId ??= query.deptId
  return { query, token }
}

export function applyLaunch({ query, token }: Launch, store: RootStore) {
  if (query.inviteeId) store.setInviteeId(query.inviteeId)
  if (token) {
    store.clearUserInfo()
    setStorage('expires_in', null)
    setStorage('refresh_token_expires_in', null)
    setStorage('token', token)
    if (query.memberId) store.setUserInfo({ userId: query.memberId })
  }
  if (query.curMajorId) {
    store.setCurMajorId(query.curMajorId)
    store.setShareMajorId(query.curMajorId)
  }
}
