/** What a web view may load, and how far it is trusted. */
export interface WebAddress {
  url: URL
  /** Whether the page may use what its own origin keeps. */
  ownOrigin: boolean
}

const shippedPages = 'hybrid/html/'

/**
 * Takes http and https addresses, and the pages that are shipped with the app, named from the
 * app's base on (`hybrid/html/…`). Nothing for anything else.
 */
export function webAddress(text: string, base = appBase()): WebAddress | undefined {
  const address = text.trim()
  const isWeb = /^(https?:)?\/\//i.test(address)
  const url = parsed(isWeb ? address : address.replace(/^\/(?=hybrid\/)/, ''), base)
  if (!url || !/^https?:$/.test(url.protocol)) return
  if (!isWeb && !url.href.startsWith(base + shippedPages)) return
  // Files that members uploaded may stand on the app's own host: they run without its storage.
  return { url, ownOrigin: url.origin !== new URL(base).origin || url.href.startsWith(base) }
}

const appBase = () => new URL(import.meta.env.BASE_URL, location.origin).href

function parsed(address: string, base: string) {
  try {
    return new URL(address, base)
  } catch {
    return undefined
  }
}
