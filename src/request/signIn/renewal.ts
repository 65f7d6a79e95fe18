import { getStorage } from '@/platform/storage'
import { waitForRelease } from '../road/hold'
import { restoreToken } from './linkToken'
import { isForAnother, presentMember, storedToken } from './presentMember'
import { host } from '../road/host'

let checked: Promise<unknown> = Promise.resolve()
/** Marks the stored sign-in as being checked. Requests do not wait for that. */
export const untilChecked = (check: Promise<unknown>) => (checked = check)

/** A sign-in that came by a link or from the shop cannot be renewed. */
export const isRenewable = () => Boolean(getStorage('refresh_token'))

/** Whether the sign-in has reached the time at which it has to be renewed. */
export const isRenewalDue = () =>
  isRenewable() && Number(getStorage('refresh_token_expires_in') || 0) < Date.now()

/**
 * Decides what to do with a request that was refused with this token, or with none. It renews the
 * sign-in, whatever the phone's clock says. The request is sent "again" if there is a new token,
 * and is "unanswered" if the token service could not say whether the sign-in is still valid. If its
 * caller has signed out or another member has signed in, it is "left" as it is, and nobody is asked
 * to sign in.
 */
export async function afterRefusal(
  token: string,
  caller: string,
): Promise<'again' | 'unanswered' | 'refused' | 'left'> {
  if (caller && !presentMember()) return 'left'
  await checked
  await waitForRelease()
  if (token === storedToken()) {
    if (isRenewable() && token) {
      await host.renewSignIn()
      if (token === storedToken()) return 'unanswered'
    } else if (!restoreToken()) return 'refused'
  }
  return isForAnother(caller) ? 'left' : 'again'
}
