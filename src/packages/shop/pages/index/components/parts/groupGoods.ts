import { getGroomList } from '@/domain/shop/product/calls'
import type { PromotionGroup } from '@/domain/shop/product/promotionGroup'
import { loadable } from '@/request/load/loadable'

/** The first goods of each group, asked for one after the other. A refused one stops no other. */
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
