import { getProductslist, type GoodsQuery } from '@/domain/shop/product/calls'
import { loadable } from '@/request/load/loadable'

export const goodsShown = 10

/** The first goods of the chosen category. The category pages never ask for more. */
export const categoryGoods = (choice: () => Pick<GoodsQuery, 'cid' | 'type'>) =>
  loadable(() => getProductslist({ page: 1, limit: goodsShown, ...choice() }), {
    read: ({ data }) => data?.list,
    initial: [],
    about: () => [choice().cid],
  })
