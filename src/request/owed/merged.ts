import { ruleOf } from './rules'
import type { Entry } from './types'

/** One entry for several of one path about one thing. A refusal that was told is not told anew. */
export const merged = (entries: Entry[]) =>
  entries.reduce((older, newer) => ({
    ...newer,
    data: ruleOf(newer.path).merge?.(older.data, newer.data) ?? newer.data,
    told: newer.told ?? older.told,
  }))
