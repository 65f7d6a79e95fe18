import { getStorage } from '@/platform/storage'
import { waitForRelease } from './authWait'
import { host } from './host'

let checked: Promise<unknown> = Promise.resolve()
/** Says that the stored sign-in is being checked, which does not hold calls back. */
export const untilChecked = (check: Promise<unknown>) => (checked = check)

/** A sign-in says until when it has to be renewed. One that came by a link cannot be. */
export function isDue() {
  const deadline = Number(getStorage('refresh_token_expires_in') || 0)
  return Boolean(getStorage('refresh_token')) && deadline < Date.now()
}

/**
 * Whether a refused call may go again: its sign-in was renewed while it was under way, or is now,
 * because the service was out of order when it was due.
 */
export async function isRenewedSince(token: string) {
  await checked
  await waitForRelease()
  if (token === getStorage('token') && isDue()) await host.renewSignIn()
  const current = getStorage<string>('token')
  return Boolean(current) && current !== token
}
