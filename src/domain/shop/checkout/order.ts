import { navigateTo, pagePath, topPage, type OpenPage } from '@/platform/pages'
import { underMask } from '@/platform/underMask'
import { failureOf } from '@/request/outcome/failure'
import { tellFailure } from '@/request/outcome/tellFailure'
import { useShopStore } from '@/store/shop'
import { preOrderApi } from './calls'
import type { PreOrderDetail, PreOrderType } from './types'

/** A purchase that the learner left on a slow line must not block the one on the next page. */
const buyingOn = new Set<OpenPage | undefined>()

/** In milliseconds. A quicker answer needs no loader. */
const slowAfter = 300

export const $Order = {
  /**
   * Registers a purchase and opens its confirmation page. Shows the reason if that fails, and does
   * nothing while another purchase of this page is pending. After a refusal it calls `reload`,
   * since the goods may have been sold since the page was loaded.
   */
  async getPreOrder(
    preOrderType: PreOrderType,
    orderDetails: PreOrderDetail[],
    reload?: () => unknown,
  ) {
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
      if (page !== topPage()) return
      tellFailure(reason)
      if (failureOf(reason).kind === 'refused') void reload?.()
    } finally {
      buyingOn.delete(page)
    }
  },
}
