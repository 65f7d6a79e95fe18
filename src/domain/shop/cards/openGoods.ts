import { navigateTo } from '@/platform/pages'
import { useRootStore } from '@/store'
import { $Order } from '../checkout/order'
import { productPath } from '../product/productPaths'
import type { GoodsCard } from '../product/types'

/** Opens the running activity of a product, or else its own page. */
export function openGoods(goods: GoodsCard) {
  void $Order.goShopDetail(goods, useRootStore().uid).then(({ id }) => navigateTo(productPath(id)))
}
