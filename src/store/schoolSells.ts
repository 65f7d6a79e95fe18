import { waitForRelease } from '@/request/signIn/authWait'
import { useRootStore } from '.'

/** Whether anything can be bought online, which the school has yet to say on a start by a link. */
export async function schoolSells() {
  await waitForRelease()
  return useRootStore().sells
}
