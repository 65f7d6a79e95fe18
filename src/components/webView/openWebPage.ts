import { navigateTo, pagePath } from '@/platform/pages'

export const isWebAddress = (address: string) => /^https?:\/\//i.test(address)

/** Shows a page of the web inside the app. */
export const openWebPage = (url: string) =>
  navigateTo(pagePath('/packages/home/pages/adDetail/web/h5', { url }))
