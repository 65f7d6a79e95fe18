import { getGroomList } from '@/domain/shop/product/calls'
import type { PromotionGroup } from '@/domain/shop/product/promotionGroup'
import { loadable } from '@/request/load/loadable'

/**
 * Loads the first goods of each group, one group after the other. If one fails, the others still
 * load.
 */
export function groupGoods(groups: PromotionGroup[]) {
  const shelves = groups.map((group) => ({
    group,
    goods: loadable(() => getGroomList(group.type, { page: 1, limit: 6 }), {
      read: ({ data }) => data?.list,
      initial: [],
    }),
  }))
  async function loadInTurn() {
    for (const { goods } of shelves) await goods.load()
  }
  void loadInTurn()
  return shelves
}
