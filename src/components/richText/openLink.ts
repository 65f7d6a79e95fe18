import { findPage } from '@/pages'
import { navigateTo, openPath, pagePath } from '@/platform/pages'

/** Opens what a link in an article names: a web address in the web page, or a page of the app. */
export function openLink(address: string) {
  const url = address.startsWith('//') ? `https:${address}` : address
  if (/^https?:/i.test(url))
    return navigateTo(pagePath('/packages/home/pages/adDetail/web/h5', { url }))
  if (findPage(url)) return openPath(url)
}
