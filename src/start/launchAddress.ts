import { parseQuery, stringifyQuery, type Query } from '@/platform/pages/address'

/**
 * The query that opened the app. A token signs the learner in; it is kept apart and leaves the
 * address bar at once, since pages, logs and shared links carry the address. Import this before
 * the router, which remembers the address it finds.
 */
const { token, ...query } = parseQuery(location.search)
if (token) {
  const rest = stringifyQuery(query)
  history.replaceState(history.state, '', location.pathname + (rest && `?${rest}`))
}

export interface Launch {
  query: Query
  token?: string
}

export const launch: Launch = {
  token,
  query: { ...query, ...(query.deptId && !query.orgDeptId && { orgDeptId: query.deptId }) },
}
