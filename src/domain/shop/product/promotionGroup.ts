import { pagePath, type Query } from '@/platform/pages'
import type { Id } from '@/store/types'
import { parseRecord } from '@/util/parseRecord'

export interface PromotionGroup {
  /** The shop's id for it. */
  type: Id
  name: string
  /** One line about it. */
  info?: string
  /** The banner above its list. */
  pic?: string
}

export const ranking = { type: 'rank', name: '商品排行' }

export const promotionListPath = (group: PromotionGroup) =>
  pagePath('/packages/shop/pages/activity/promotionList/index', { type: JSON.stringify(group) })

/** A query either names a group by `type` and `name`, or contains the whole group in `type`. */
export function groupOf({ type = '', name }: Query): PromotionGroup | undefined {
  if (type && name) return { type, name }
  const group = parseRecord(type) as Partial<PromotionGroup> | undefined
  return group?.type === undefined ? undefined : { name: '', type: group.type, ...group }
}
