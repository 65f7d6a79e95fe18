import { getStorage } from '@/platform/storage'
import { clearRequestHold, holdRequests, untilChecked } from '@/request/authWait'
import { keepSession, refreshGrant } from '@/request/token'
import { checkToken as askForToken } from '../api'
import type { ActionsFor, RootStore } from './types'

let refreshing: Promise<void> | undefined

export const tokenActions: ActionsFor<'checkToken' | 'refreshToken'> = (store) => ({
  async checkToken() {
    clearRequestHold()
    const token = getStorage<string>('token')
    if (token) await untilChecked(checkStored(token, store()))
    await store().getOrgInfo()
  },

  /** A second call joins the first: a refresh token serves only once. */
  refreshToken() {
    refreshing ??= refresh(store()).finally(() => (refreshing = undefined))
    return refreshing
  },
})

async function checkStored(token: string, store: RootStore) {
  const deadline = Number(getStorage('refresh_token_expires_in') || 0)
  const canRefresh = deadline > 0 || Boolean(getStorage('refresh_token'))
  if (canRefresh && deadline < Date.now()) return void store.refreshToken()

  const flags = { noLoading: true, noCheckAuth: true, noToast: true }
  const { active } = await askForToken({ token }, flags)
  // A link that signs somebody in says no more than who it is.
  if (active && !store.userInfo.orgDeptId) await store.getUserInfo()
  if (active) return
  if (canRefresh) void store.refreshToken()
  else if (active === false) store.clearUserInfo()
}

async function refresh(store: RootStore) {
  const release = holdRequests()
  try {
    const answer = await refreshGrant()
    if (answer.access_token) keepSession(answer)
    else return store.clearUserInfo()
  } catch (error) {
    return console.info('The sign-in could not be renewed', error)
  } finally {
    release()
  }
  await store.getUserInfo()
}
