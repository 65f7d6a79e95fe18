import { getStorage } from '@/platform/storage'
import { waitForRelease } from './authWait'
import { isForAnother, presentMember } from './presentMember'
import { host } from '../road/host'

let checked: Promise<unknown> = Promise.resolve()
/** Says that the stored sign-in is being checked, which does not hold calls back. */
export const untilChecked = (check: Promise<unknown>) => (checked = check)

export const storedToken = () => getStorage<string | null>('token') || ''

/** A sign-in that came by a link or from the shop cannot be renewed. */
export const isRenewable = () => Boolean(getStorage('refresh_token'))

/** A sign-in says until when it has to be renewed. */
export const isRenewalDue = () =>
  isRenewable() && Number(getStorage('refresh_token_expires_in') || 0) < Date.now()

/**
 * What becomes of a caller's call that was refused with this token, or with none. The sign-in is
 * renewed whatever the phone's clock says of it. The call goes "again" where the token is another by
 * then, and is "unanswered" where the token service could not say whether the sign-in still holds.
 * Where its caller has signed out or somebody else has signed in, it is "left" as it is, and nobody is
 * asked for a sign-in.
 */
export async function afterRefusal(
  token: string,
  caller: string,
): Promise<'again' | 'unanswered' | 'refused' | 'left'> {
  if (caller && !presentMember()) return 'left'
  await checked
  await waitForRelease()
  if (token === storedToken()) {
    if (!token || !isRenewable()) return 'refused'
    await host.renewSignIn()
    if (token === storedToken()) return 'unanswered'
  }
  return isForAnother(caller) ? 'left' : 'again'
}
