import { navigateTo, pagePath, topPage, type OpenPage } from '@/platform/pages'
import { underMask } from '@/platform/underMask'
import { tellFailure } from '@/request/outcome/tellFailure'
import { useShopStore } from '@/store/shop'
import { preOrderApi } from './calls'
import type { PreOrderDetail, PreOrderType } from './types'

/** A purchase that was left behind on a slow line must not hold up the next page's. */
const buyingOn = new Set<OpenPage | undefined>()

/** In milliseconds. An answer within this time needs no sign of work. */
const slowAfter = 300

export const $Order = {
  /**
   * Registers a purchase and opens its confirmation. Says itself why it cannot, and does nothing
   * while another of this page is on its way.
   */
  async getPreOrder(preOrderType: PreOrderType, orderDetails: PreOrderDetail[]) {
    const page = topPage()
    if (buyingOn.has(page)) return
    buyingOn.add(page)
    try {
      const register = () => preOrderApi({ preOrderType, orderDetails })
      const { data } = await underMask('加载中', register, { after: slowAfter })
      if (page !== topPage()) return
      const { preOrderNo } = data
      useShopStore().PRODUCT_TYPE(preOrderType === 'video' ? 'video' : 'normal')
      await navigateTo(pagePath('/packages/shop/pages/users/order_confirm/index', { preOrderNo }))
    } catch (reason) {
      if (page === topPage()) tellFailure(reason)
    } finally {
      buyingOn.delete(page)
    }
  },
}
