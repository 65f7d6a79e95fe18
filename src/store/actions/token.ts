import { getStorage } from '@/platform/storage'
import { clearRequestHold, holdRequests } from '@/request/authWait'
import { isDue, untilChecked } from '@/request/renewal'
import { checkToken as askForToken, keepSession, refreshGrant } from '@/store/api/token'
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
  if (isDue()) return void store.refreshToken()

  const flags = { noLoading: true, noCheckAuth: true, noToast: true }
  const { active } = await askForToken({ token }, flags)
  if (active) {
    // A link that signs somebody in says no more than who it is.
    if (!store.userInfo.orgDeptId) void store.getUserInfo()
  } else if (getStorage('refresh_token')) {
    void store.refreshToken()
  } else if (active === false) {
    store.clearUserInfo()
  }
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
  void store.getUserInfo()
}
