import { reactive, ref } from 'vue'
import { preOrderNoOf } from '@/domain/shop/address/preOrderNo'
import { loadPreOrderApi, preOrderApi } from '@/domain/shop/checkout/calls'
import { orderListPath } from '@/domain/shop/order/orderPaths'
import { toast } from '@/platform/feedback'
import { onPageShow, redirectTo, topPage, type OpenPage } from '@/platform/pages'
import { addToAddress } from '@/platform/pages/addToAddress'
import { loadable } from '@/request/load/loadable'
import { useShopStore } from '@/store/shop'

/** The purchase that the query names. A course has to be registered first. */
export function usePreOrder(page: OpenPage) {
  const { isFromCourse, attrValueId, productId, areaValue = '', areaLabel = '' } = page.query
  const preOrderNo = ref(preOrderNoOf(page.query) ?? '')
  const isCourse = isFromCourse === '1'
  if (isCourse) useShopStore().PRODUCT_TYPE('normal')

  const isUnregistered = () => isCourse && !preOrderNo.value

  /**
   * Keeps the number in the address. Otherwise a reload would register the course again and make a
   * second order.
   */
  async function nameInAddress() {
    if (preOrderNo.value && preOrderNo.value !== page.query.preOrderNo)
      await addToAddress(page, { preOrderNo: preOrderNo.value })
  }
  onPageShow(nameInAddress)

  const loaded = loadable(async () => {
    if (isUnregistered()) {
      const course = { attrValueId, productId, productNum: 1 }
      const orderDetails = [{ ...course, regionId: areaValue, regionName: areaLabel }]
      const { data } = await preOrderApi({ preOrderType: 'buyNow', orderDetails })
      // On a slow line there may be two tries. The first answer decides the number.
      if (isUnregistered()) preOrderNo.value = data.preOrderNo
      await nameInAddress()
    }
    return loadPreOrderApi(preOrderNo.value || '0')
  })

  async function load() {
    if (await loaded.load()) return true
    if (loaded.failure?.kind === 'refused' && page === topPage()) {
      toast(loaded.failure.reason)
      // The pre-order may have become an order long ago.
      if (!isUnregistered()) await redirectTo(orderListPath)
    }
    return false
  }

  return reactive({ preOrderNo, loaded, load })
}
