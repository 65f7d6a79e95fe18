import type { PageAddress } from '@/pages'
import { decoded } from '@/util/decoded'

/** The query of a page, as texts. A missing name is undefined. */
export type Query = Record<string, string | undefined>

type Values = Record<string, string | number | boolean | null | undefined>

/**
 * The one place that builds the address of a page. It leaves out undefined and null values, and
 * escapes only the characters that would break the query.
 */
export const pagePath = (path: PageAddress, values: Values = {}) =>
  withQuery(path, values) as PageAddress

/** The same for an address outside the app. */
export function withQuery(path: string, values: Values): string {
  const query = stringifyQuery(values)
  if (!query) return path
  return path + (path.includes('?') ? '&' : '?') + query
}

export const stringifyQuery = (values: Values) =>
  Object.entries(values)
    .filter(([, value]) => value !== null && value !== undefined)
    .map(([name, value]) => `${name}=${String(value).replace(/[%&#]/g, encodeURIComponent)}`)
    .join('&')

export function parseQuery(text: string): Query {
  const query: Query = {}
  for (const pair of text.replace(/^\?/, '').split('&')) {
    if (!pair) continue
    const end = pair.indexOf('=')
    const name = end < 0 ? pair : pair.slice(0, end)
    query[decoded(name)] = end < 0 ? '' : decoded(pair.slice(end + 1))
  }
  return query
}

/**
 * Only the link that opens the app may set these: who is signed in, at which school, for which
 * major. No link may name the WeChat account that the next sign-in binds.
 */
const launchNames = ['token', 'memberId', 'orgDeptId', 'deptId', 'curMajorId', 'authKey']

export const withoutLaunchValues = (query: Query): Query =>
  Object.fromEntries(Object.entries(query).filter(([name]) => !launchNames.includes(name)))

/**
 * For addresses that somebody at the school has typed: an editor who has copied a shared link does not
 * get the credit for everybody who follows it.
 */
export function withoutSharer(address: string) {
  const [path, ...query] = address.split('?')
  return withQuery(path!, {
    ...parseQuery(query.join('?')),
    spread: undefined,
    inviteeId: undefined,
  })
}
