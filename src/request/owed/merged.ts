import { ruleOf } from './rules'
import type { Entry } from './types'

/**
 * Merges several requests to one path about one thing. A refusal that the learner knows is not
 * shown again.
 */
export const merged = (entries: Entry[]) =>
  entries.reduce((older, newer) => ({
    ...newer,
    data: ruleOf(newer.path).merge?.(older.data, newer.data) ?? newer.data,
    told: newer.told ?? older.told,
  }))
