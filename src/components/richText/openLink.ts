import { isWebAddress, openWebPage } from '@/components/webView/openWebPage'
import { findPage } from '@/pages'
import { openPath } from '@/platform/pages'

/** Opens the link of an article: a page of the web or of the app. */
export function openLink(address: string) {
  const url = address.startsWith('//') ? `https:${address}` : address
  if (isWebAddress(url)) return openWebPage(url)
  if (findPage(url)) return openPath(url)
}
