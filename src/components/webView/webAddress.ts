import { entryPage, findPage } from '@/pages'
import { parseQuery, withoutLaunchValues, withQuery } from '@/platform/pages/address'

/** An address that a web view may load. */
export interface WebAddress {
  href: string
  origin: string
  /**
   * Whether the page may use its origin's storage. On the app's own host only the shipped pages
   * may: anything else there, such as an uploaded file, could read the member's session.
   */
  keepsOrigin: boolean
  /** An app served over https cannot show a page without it. */
  needsBrowser: boolean
}

/**
 * Accepts http and https addresses, and pages shipped with the app, named relative to the app's
 * base (`hybrid/html/…`). Returns undefined for anything else.
 */
export function webAddress(text: string, base = appBase()): WebAddress | undefined {
  const address = text.trim()
  const isWeb = /^(https?:)?\/\//i.test(address)
  const url = parsed(isWeb ? address : address.replace(/^\/(?=hybrid\/)/, ''), base)
  if (!url || !(isWeb || isShipped(url, base))) return

  const app = new URL(base)
  return {
    href: url.href,
    origin: url.origin,
    keepsOrigin: url.origin !== app.origin || isShipped(url, base),
    needsBrowser: app.protocol === 'https:' && url.protocol === 'http:',
  }
}

/**
 * The page of the app that a web address names. It neither signs anybody in nor changes the school.
 */
export function ownPage(text: string, base = appBase()) {
  const url = /^\s*(https?:)?\/\//i.test(text) ? parsed(text, base) : undefined
  if (!url || !`${url.origin}${url.pathname}/`.startsWith(base) || isShipped(url, base)) return
  const path = url.pathname.slice(new URL(base).pathname.length - 1)
  return withQuery(findPage(path) ? path : entryPage, withoutLaunchValues(parseQuery(url.search)))
}

/** Servers treat an escaped slash as a slash, and would follow `..%2f` out of that folder. */
const isShipped = ({ href, pathname }: URL, base: string) =>
  href.startsWith(`${base}hybrid/html/`) && !/%2f|%5c/i.test(pathname)

const appBase = () => new URL(import.meta.env.BASE_URL, location.origin).href

function parsed(address: string, base: string) {
  try {
    return new URL(address, base)
  } catch {
    return undefined
  }
}
