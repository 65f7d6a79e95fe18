import { navigateTo, pagePath, topPage } from '@/platform/pages'
import { Tips } from '@/platform/tips'
import { useShopStore } from '@/store/shop'
import type { Id } from '@/store/types'
import { oneAtATime } from '@/util/oneAtATime'
import { activityPath } from '../product/productPaths'
import type { ActivityLink } from '../product/types'
import { underMask } from '../underMask'
import { preOrderApi } from './calls'
import type { PreOrderDetail, PreOrderType } from './types'

const { alone } = oneAtATime()

export const $Order = {
  /**
   * Registers a purchase and opens its confirmation. Says itself why it cannot, and does nothing
   * while another is on its way.
   */
  getPreOrder: alone(async (preOrderType: PreOrderType, orderDetails: PreOrderDetail[]) => {
    const page = topPage()
    try {
      const { data } = await underMask('加载中', () => preOrderApi({ preOrderType, orderDetails }))
      if (page !== topPage()) return
      const { preOrderNo } = data
      useShopStore().PRODUCT_TYPE(preOrderType === 'video' ? 'video' : 'normal')
      await navigateTo(pagePath('/packages/shop/pages/users/order_confirm/index', { preOrderNo }))
    } catch (reason) {
      if (page === topPage()) void Tips({ title: reason })
    }
  }),

  /**
   * Opens the running activity of a product. Only for a product without one it resolves, and the
   * caller opens the page it wants.
   */
  goShopDetail<Product extends { id?: Id; activityH5?: ActivityLink | null }>(
    product: Product,
    uid: Id | undefined,
  ): Promise<Product> {
    const activity = product.activityH5 && activityPath(product.activityH5, uid)
    if (!activity) return Promise.resolve(product)
    void navigateTo(activity)
    return new Promise(() => {})
  },
}
