import { entryPage, findPage } from '@/pages'
import { namesFile } from '@/platform/files/openOutside'
import { parseQuery, withoutLaunchValues, withoutSharer, withQuery } from '@/platform/pages/address'
import { appSites } from '@/store/schoolSite'
import { isWebAddress, typedAddress } from '@/util/typedAddress'

/** An address that a web view may load. */
export interface WebAddress {
  href: string
  origin: string
  /**
   * Whether the page may use its origin's storage. On the app's own host only the shipped pages
   * may: anything else there, such as an uploaded file, could read the member's session.
   */
  keepsOrigin: boolean
  /** A frame shows no files, and an app served over https cannot show a page without it. */
  needsBrowser: boolean
}

/**
 * Accepts http and https addresses, and pages shipped with the app, named relative to the app's
 * base (`hybrid/html/…`). Returns undefined for anything else.
 */
export function webAddress(text: string, base = appBase()): WebAddress | undefined {
  const address = typedAddress(text)
  const app = new URL(base)
  const url = parsed(isWebAddress(address) ? address : address.replace(/^\/(?=hybrid\/)/, ''), base)
  if (!url || !(isWebAddress(address) || isShipped(url, app))) return

  return {
    href: url.href,
    origin: url.origin,
    keepsOrigin: url.origin !== app.origin || isShipped(url, app),
    needsBrowser: namesFile(url.href) || (app.protocol === 'https:' && url.protocol === 'http:'),
  }
}

/**
 * The page of the app that a web address names, on any site where the school's learners find the
 * app. It neither signs anybody in nor changes the school.
 */
export function ownPage(
  text: string,
  bases = [appBase(), ...appSites().map((site) => `${site}/`)],
) {
  const address = typedAddress(text)
  const url = isWebAddress(address) ? parsed(address, bases[0]!) : undefined
  const sites = bases.flatMap((base) => parsed(base, base) ?? [])
  const site = url && sites.find((base) => isBelow(url, base))
  if (!site || isShipped(url, site)) return
  const path = url.pathname.slice(site.pathname.length - 1)
  const query = withoutLaunchValues(parseQuery(url.search))
  return withoutSharer(withQuery(findPage(path) ? path : entryPage, query))
}

/** Old texts still name a site without https. */
const isBelow = ({ host, pathname }: URL, base: URL) =>
  host === base.host && `${pathname}/`.startsWith(base.pathname)

/** Servers treat an escaped slash as a slash, and would follow `..%2f` out of that folder. */
const isShipped = ({ host, pathname }: URL, base: URL) =>
  host === base.host &&
  pathname.startsWith(`${base.pathname}hybrid/html/`) &&
  !/%2f|%5c/i.test(pathname)

const appBase = () => new URL(import.meta.env.BASE_URL, location.origin).href

function parsed(address: string, base: string) {
  try {
    return new URL(address, base)
  } catch {
    return undefined
  }
}
