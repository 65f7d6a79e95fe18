import { navigateTo, pagePath } from '@/platform/pages'
import { Tips } from '@/platform/tips'
import type { Id } from '@/store/types'
import { requestShop } from '@/request/shop'

/** What is bought: a product, a cart line or a former order, by the kind of purchase. */
export interface PreOrderDetail {
  attrValueId?: Id
  productId?: Id
  productNum?: number
  seckillId?: Id
  bargainId?: Id
  bargainUserId?: Id
  combinationId?: Id
  pinkId?: Id
  shoppingCartId?: Id
  orderNo?: string
  regionId?: Id
  regionName?: string
}

export type PreOrderType = 'buyNow' | 'video' | 'shoppingCart' | 'again'

export const preOrderApi = (data: { preOrderType: PreOrderType; orderDetails: PreOrderDetail[] }) =>
  requestShop.post<{ preOrderNo: string }>('order/pre', data)

/** A product that may be sold in a running activity. */
export interface ShopProduct {
  id?: Id
  activityH5?: { type: string; id: Id } | null
}

const activityPage = (name: 'seckill' | 'bargain' | 'combination') =>
  `/packages/shop/pages/activity/goods_${name}_details/index` as const

export const $Order = {
  /** Registers a purchase and opens its confirmation. Says itself why it cannot. */
  async getPreOrder(preOrderType: PreOrderType, orderDetails: PreOrderDetail[]) {
    try {
      const { data } = await preOrderApi({ preOrderType, orderDetails })
      const { preOrderNo } = data
      await navigateTo(pagePath('/packages/shop/pages/users/order_confirm/index', { preOrderNo }))
    } catch (reason) {
      Tips({ title: reason })
    }
  },

  /**
   * Opens the running activity of a product. Only for a product without one it resolves, and the
   * caller opens the page it wants.
   */
  goShopDetail<Product extends ShopProduct>(
    product: Product,
    uid: Id | undefined,
  ): Promise<Product> {
    const { type, id } = product.activityH5 ?? {}
    const page = {
      1: () => pagePath(activityPage('seckill'), { id }),
      2: () => pagePath(activityPage('bargain'), { id, startBargainUid: uid ?? '' }),
      3: () => pagePath(activityPage('combination'), { id }),
    }[type as string]
    if (!page || typeof type !== 'string') return Promise.resolve(product)
    void navigateTo(page())
    return new Promise(() => {})
  },
}
