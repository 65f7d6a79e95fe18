import type { PageAddress } from '@/pages'
import { navigateTo } from './navigate'

const opening = new Set<string>()

/** Opens a page that several parts of the app may ask for at the same moment. */
export async function openOnce(address: PageAddress) {
  if (opening.has(address)) return
  opening.add(address)
  await navigateTo(address).finally(() => opening.delete(address))
}
