import { confirmToken, restoreToken } from '@/request/signIn/linkToken'
import { storedToken } from '@/request/signIn/presentMember'
import { isRenewalDue, isRenewable, untilChecked } from '@/request/signIn/renewal'
import { awaitFirstTap } from '@/request/signIn/signInGuard'
import { checkToken as askForToken } from '../api/token'
import { endSignIn } from './endSignIn'
import { renew } from './renew'
import type { ActionsFor, RootStore } from './types'

/** How long a renewal that failed counts for all refused requests, in milliseconds. */
const aftermath = 1000

export const tokenActions: ActionsFor<'checkToken' | 'refreshToken'> = (store) => {
  let renewing: Promise<void> | undefined
  let failure = { token: '', at: -Infinity }
  return {
    async checkToken() {
      const token = storedToken()
      if (token) awaitFirstTap()
      await Promise.all([token && untilChecked(checkQuietly(token, store())), store().getOrgInfo()])
    },

    /** A second call joins the first, because a refresh token works only once. */
    async refreshToken() {
      const token = storedToken()
      if (token === failure.token && performance.now() - failure.at < aftermath) return
      renewing ??= renew(store()).finally(() => {
        renewing = undefined
        if (token === storedToken()) failure = { token, at: performance.now() }
      })
      await renewing
    },
  }
}

/**
 * If the sign-in has ended, wait for a new tap: a touch during the check came before the learner
 * could know.
 */
async function checkQuietly(token: string, store: RootStore) {
  await check(token, store)
  if (!storedToken()) awaitFirstTap()
}

async function check(token: string, store: RootStore) {
  if (isRenewalDue()) return store.refreshToken()

  const active = await askForToken(token)
  if (token !== storedToken()) return
  if (active) {
    // A link that signs a member in only names them.
    if (confirmToken() || !store.userInfo.orgDeptId) void store.getUserInfo()
  } else if (active === false && restoreToken()) {
    await check(storedToken(), store)
  } else if (isRenewable()) {
    await store.refreshToken()
  } else if (active === false) {
    endSignIn(store)
  }
}
