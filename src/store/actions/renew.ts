import { getStorage, whenSaved } from '@/platform/storage'
import { withLock } from '@/platform/storage/locks'
import { holdRequests } from '@/request/road/hold'
import { storedToken } from '@/request/signIn/presentMember'
import { isRenewalDue, isRenewable } from '@/request/signIn/renewal'
import { logger } from '@/util/logger'
import { within } from '@/util/within'
import { keepSession, refreshGrant } from '../api/token'
import { endSignIn } from './endSignIn'
import { followOtherWindows } from './otherWindows'
import type { RootStore } from './types'

const log = logger('store/actions/renew')

/** Longer than a renewal in another window can take. */
const lockPatience = 25_000
const diskPatience = 3000

/**
 * Renews the sign-in while all requests wait. The member is signed out only if the token service
 * refuses.
 */
export async function renew(store: RootStore) {
  const release = holdRequests()
  const before = storedToken()
  try {
    // All windows of a browser share one refresh token.
    await withLock('renewal', () => renewFromDisk(before, store), lockPatience)
    release()
  } catch (error) {
    log.info('The sign-in could not be renewed', error)
    release('silence')
  }
  if (storedToken() && storedToken() !== before) void store.getUserInfo()
}

async function renewFromDisk(before: string, store: RootStore) {
  await followOtherWindows(store)
  if (!isRenewable() || (storedToken() !== before && !isRenewalDue())) return

  const used = getStorage<string>('refresh_token')
  const outcome = await refreshGrant()
  // The member has signed out, or another one in, while the answer was pending.
  if (getStorage('refresh_token') !== used) return
  if (outcome === 'refused') endSignIn(store)
  else if (outcome) keepSession({ ...outcome, refresh_token: outcome.refresh_token || used })
  // The next window in line reads it there.
  await within(diskPatience, whenSaved()).catch(() => {})
}
