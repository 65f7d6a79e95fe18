import { isWebAddress, openWebPage } from '@/components/webView/openWebPage'
import { findPage } from '@/pages'
import { namesFile, openOutside } from '@/platform/files/openOutside'
import { openPath } from '@/platform/pages'

/** Opens the link of an article: a page of the web or of the app, or a file. */
export function openLink(address: string) {
  const url = address.startsWith('//') ? `https:${address}` : address
  if (isWebAddress(url)) return openWebPage(url)
  if (findPage(url)) return openPath(url)
  // Editors leave out the host of an uploaded file, as they do for pictures.
  if (namesFile(url)) return openOutside(new URL(url, location.origin).href)
}
