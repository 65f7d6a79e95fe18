import { decoded } from '@/util/decoded'

/**
 * The page's query as JSON, for the app to find on the clipboard at its first start. Installed
 * apps read this form, so no usual query parser will do. Nothing for a page without a query.
 */
export function clipboardHandoff(search = location.search) {
  if (search.length <= 1) return undefined
  // Not an object, which would put keys that are numbers first.
  const members = new Map<string, string | null>()
  for (const piece of search.slice(1).split('&')) {
    const [key = '', value] = piece.split('=')
    members.set(key, value ? decoded(value, decodeURI) : null)
  }
  const written = Array.from(members, (member) => member.map((it) => JSON.stringify(it)).join(':'))
  return `{${written.join(',')}}`
}
