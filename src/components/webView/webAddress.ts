/** An address that a web view may load. */
export interface WebAddress {
  href: string
  origin: string
  /**
   * Whether the page may use what its origin keeps. Not so for files on the app's own host that
   * are no part of the app, such as uploads: they would reach the member's session.
   */
  keepsOrigin: boolean
  /** An app served over https cannot hold a page without it. */
  needsBrowser: boolean
}

/**
 * Takes http and https addresses, and the pages that are shipped with the app, named from the
 * app's base on (`hybrid/html/…`). Nothing for anything else.
 */
export function webAddress(text: string, base = appBase()): WebAddress | undefined {
  const address = text.trim()
  const isWeb = /^(https?:)?\/\//i.test(address)
  const url = parsed(isWeb ? address : address.replace(/^\/(?=hybrid\/)/, ''), base)
  if (!url || !(isWeb || url.href.startsWith(`${base}hybrid/html/`))) return

  const app = new URL(base)
  return {
    href: url.href,
    origin: url.origin,
    keepsOrigin: url.origin !== app.origin || url.href.startsWith(base),
    needsBrowser: app.protocol === 'https:' && url.protocol === 'http:',
  }
}

const appBase = () => new URL(import.meta.env.BASE_URL, location.origin).href

function parsed(address: string, base: string) {
  try {
    return new URL(address, base)
  } catch {
    return undefined
  }
}
