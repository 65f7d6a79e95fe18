import { parseQuery, stringifyQuery, withoutLaunchValues, type Query } from './address'
import { firstQuery, loadWithoutToken } from './secondLoad'

export interface Launch {
  query: Query
  token?: string
}

const search = firstQuery ?? location.search
const given = parseQuery(search)
const { token, ...query } = given

/**
 * What the address that opened the app contains. A token signs the learner in; it is kept apart
 * because logs contain the query. Some links name the school by its department.
 */
export const launch: Launch = {
  query: { ...query, ...(query.deptId && { orgDeptId: query.deptId }) },
  token,
}

// A link counts once: a reload must not undo what the learner has chosen since. The router imports
// this file, so pages and the links that they share never contain these values either.
const rest = stringifyQuery(withoutLaunchValues(given))
if (rest !== stringifyQuery(given))
  history.replaceState(history.state, '', location.pathname + (rest && `?${rest}`))

/** Await it before the app stores or sends anything. */
export const hideToken = async () => token && loadWithoutToken(search)
