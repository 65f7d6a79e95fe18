import { findPage } from '@/pages'
import { namesFile, openOutside } from '@/platform/files/openOutside'
import { navigateTo, openPath, pagePath } from '@/platform/pages'
import { withoutSharer } from '@/platform/pages/address'
import { isWebAddress, typedAddress } from '@/util/typedAddress'

/**
 * Opens an address that somebody at the school has typed: a page of the app, or a page of the web
 * inside the app. A file goes to the phone at once.
 */
export async function openLink(text: string) {
  const address = typedAddress(text)
  if (findPage(address)) return openPath(withoutSharer(address))
  // Editors leave out the host of an uploaded file, as they do for pictures.
  if (namesFile(address)) return openOutside(new URL(address, location.origin).href)
  if (isWebAddress(address))
    return navigateTo(pagePath('/packages/home/pages/adDetail/web/h5', { url: address }))
}
