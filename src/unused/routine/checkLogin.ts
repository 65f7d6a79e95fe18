// Agreed for this client, and unused: no build contains it.
import { cache } from '@/platform/storage/cache'
import { useRootStore } from '@/store'
import { useShopStore } from '@/store/shop'
import type { UserInfo } from '@/store/types'
import { parseRecord } from '@/util/parseRecord'

export const LOGIN_STATUS = 'login_status'
/** In seconds since 1970. */
export const EXPIRES_TIME = 'login_expires_time'
/** The member's record, as JSON. */
export const USER_INFO = 'login_user_info'
/** The last sign-in code of the platform. */
export const STATE_R_KEY = 'login_state_r_key'

export const cachedMember = (): UserInfo | undefined => parseRecord(cache.get<string>(USER_INFO))

/** Uses the shop's cached sign-in until it expires, and then deletes it. */
export function checkLogin() {
  const status = cache.get<string>(LOGIN_STATUS)
  const lasts = Number(cache.get(EXPIRES_TIME)) >= Math.round(Date.now() / 1000)
  if (!status || !lasts) {
    for (const key of [LOGIN_STATUS, EXPIRES_TIME, USER_INFO, STATE_R_KEY]) cache.clear(key)
    return false
  }
  useShopStore().UPDATE_LOGIN(status)
  const member = cachedMember()
  if (member) useRootStore().setUserInfo(member)
  return true
}
