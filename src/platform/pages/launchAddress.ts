import { parseQuery, stringifyQuery, type Query } from './address'

/**
 * The query that opened the app. A token signs the learner in; it is kept apart and leaves the
 * address bar at once, since pages, logs and shared links carry the address. The router imports
 * this, so that it never sees the token either.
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

/** Some links name the school by its department. */
export const launch: Launch = {
  query: { ...query, ...(query.deptId && { orgDeptId: query.deptId }) },
  token,
}
