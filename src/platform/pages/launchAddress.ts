import { parseQuery, stringifyQuery, type Query } from './address'

export interface Launch {
  query: Query
  token?: string
}

const { token, ...query } = parseQuery(location.search)

/**
 * What the address that opened the app says. A token signs the learner in; it is kept apart, since
 * logs carry the query. Some links name the school by its department.
 */
export const launch: Launch = {
  query: { ...query, ...(query.deptId && { orgDeptId: query.deptId }) },
  token,
}

// A link counts once: a reload must not undo what the learner has chosen since. The router imports
// this, so that pages and the links that they share never see these values either.
const { orgDeptId, deptId, curMajorId, memberId, ...unsettled } = query
if (token || orgDeptId || deptId || curMajorId || memberId) {
  const rest = stringifyQuery(unsettled)
  history.replaceState(history.state, '', location.pathname + (rest && `?${rest}`))
}
