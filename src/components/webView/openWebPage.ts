import { namesFile, openOutside } from '@/platform/files/openOutside'
import { navigateTo, pagePath } from '@/platform/pages'

export const isWebAddress = (address: string) => /^https?:\/\//i.test(address)

/** Shows a page of the web inside the app. A file goes to the phone at once. */
export const openWebPage = async (url: string) =>
  namesFile(url)
    ? openOutside(url)
    : navigateTo(pagePath('/packages/home/pages/adDetail/web/h5', { url }))
