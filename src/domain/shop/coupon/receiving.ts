import { toast } from '@/platform/feedback'
import type { Id } from '@/store/types'
import { isAgreed } from '../order/orderActions'
import { setCouponReceive, type ShopCoupon } from './calls'

/** Receives a coupon and marks it in the rows. Other coupons do not have to wait for the answer. */
export function useReceiving(rows: () => ShopCoupon[], findOut: (isUnheard: boolean) => unknown) {
  const onTheirWay = new Set<Id>()

  return async function receive({ id }: ShopCoupon) {
    if (onTheirWay.has(id)) return
    onTheirWay.add(id)
    const isReceived = await isAgreed(setCouponReceive(id), findOut)
    onTheirWay.delete(id)
    if (!isReceived) return
    // The rows may have reloaded in the meantime.
    for (const row of rows()) if (row.id === id) row.isUse = true
    toast('领取成功')
  }
}
