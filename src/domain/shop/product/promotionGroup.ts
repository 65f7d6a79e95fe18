import { pagePath, type Query } from '@/platform/pages'
import type { Id } from '@/store/types'
import { parseRecord } from '@/util/parseRecord'

export interface PromotionGroup {
  /** What the shop knows it by. */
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

/** A query names a group by `type` and `name`, or holds all of it in `type`. */
export function groupOf({ type = '', name }: Query): PromotionGroup | undefined {
  if (type && name) return { type, name }
  const group = parseRecord(type) as Partial<PromotionGroup> | undefined
  return group?.type === undefined ? undefined : { name: '', type: group.type, ...group }
}
