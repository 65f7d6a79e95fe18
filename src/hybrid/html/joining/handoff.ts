import { decoded } from '@/util/decoded'

/**
 * The page's query as JSON. It goes on the clipboard, where the app finds it at its first start.
 * Apps that are already installed read exactly this form, so do not use an ordinary query parser.
 * Returns undefined for a page without a query.
 */
export function clipboardHandoff(search = location.search) {
  if (search.length <= 1) return undefined
  // An object would put keys that are numbers first.
  const members = new Map<string, string | null>()
  for (const piece of search.slice(1).split('&')) {
    const [key = '', value] = piece.split('=')
    members.set(key, value ? decoded(value, decodeURI) : null)
  }
  const written = Array.from(members, (member) => member.map((it) => JSON.stringify(it)).join(':'))
  return `{${written.join(',')}}`
}
