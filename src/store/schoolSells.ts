import { waitForRelease } from '@/request/road/hold'
import { useRootStore } from '.'

/**
 * Whether anything can be bought online. After a start by a link, it waits until the school has
 * said so.
 */
export async function schoolSells() {
  await waitForRelease()
  return useRootStore().sells
}
