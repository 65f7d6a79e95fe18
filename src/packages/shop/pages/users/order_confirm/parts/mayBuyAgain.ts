import type { OrderLine } from '@/domain/shop/order/types'
import { paymentDoubt } from '@/domain/shop/payment/paymentDoubt'
import { modal } from '@/platform/feedback'
import { navigateTo } from '@/platform/pages'
import { goodsIn } from './orderDoubt'
import { orderingsFor } from './ordering'

/**
 * While a payment is in doubt, the buyer can still order the same goods from their own page and
 * would pay twice. They may insist, because the shop may never confirm the first payment.
 */
export async function mayBuyAgain(lines?: OrderLine[] | null) {
  const earlier = orderingsFor(goodsIn(lines)).find(
    ({ order }) => paymentDoubt(order!.orderNo).note,
  )
  if (!earlier?.result) return true
  const asksFirst = await modal({
    title: '上一笔支付尚未确认',
    content: '您已为相同的商品下过单，可能已经扣款。再次购买可能重复付款。',
    confirmText: '查询结果',
    cancelText: '仍要购买',
  })
  if (asksFirst) await navigateTo(earlier.result)
  return !asksFirst
}
