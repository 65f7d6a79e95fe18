import type { OrderLine } from '@/domain/shop/order/types'
import { forgetPaidGoods } from '@/domain/shop/payment/paidGoods'
import { courseJustPaid, patience } from '@/domain/shop/payment/payingTwice'
import { findOutPayment, paymentDoubt } from '@/domain/shop/payment/paymentDoubt'
import { tellOpening } from '@/domain/shop/payment/tellOpening'
import { modal } from '@/platform/feedback'
import { navigateTo, topPage } from '@/platform/pages'
import { underMask } from '@/platform/underMask'
import { ageOf } from '@/util/ageOf'
import { within } from '@/util/within'
import { goodsIn } from './orderDoubt'
import { orderingsFor } from './ordering'

/** In milliseconds. By then, the buyer has seen whether the goods have come. */
const longestDoubt = 24 * 3600_000

/** Whether the shop says that an order was not paid. Without an answer, it may have been. */
const isUnpaid = (orderNo: string) =>
  within(patience, findOutPayment(orderNo)).then(
    (isPaid) => !isPaid,
    () => false,
  )

/**
 * While a payment is in doubt, the buyer can still order the same goods from their own page and
 * would pay twice. They may insist, because the shop may never confirm the first payment.
 */
export async function mayBuyAgain(lines: OrderLine[] = []) {
  const page = topPage()
  const earlier = orderingsFor(goodsIn(lines)).find(
    ({ order }) =>
      paymentDoubt(order!.orderNo).note && ageOf(order!.placedAt ?? Date.now()) < longestDoubt,
  )
  if (!earlier?.result) {
    const paid = await underMask('加载中', () => courseJustPaid(lines), { after: 300 })
    if (page !== topPage()) return false
    if (!paid) return true
    tellOpening(paid.why, lines.length > 1 ? paid.storeName : undefined)
    return false
  }
  const { orderNo, placedAt } = earlier.order!
  const isFree = await underMask('加载中', () => isUnpaid(orderNo), { after: 300 })
  if (page !== topPage()) return false
  // Once the shop has the payment, nobody needs to pay for the same course again. An order without a
  // date is from an older release, and its buyer has long had the goods.
  const isConfirmed = !isFree && !paymentDoubt(orderNo).note
  if (isFree || (isConfirmed && (!placedAt || (await courseJustPaid(lines)))))
    return mayBuyAgain(lines)
  const asksFirst = await modal({
    title: '上一笔支付尚未确认',
    content: '您已为相同的商品下过单，可能已经扣款。再次购买可能重复付款。',
    confirmText: '查询结果',
    cancelText: '仍要购买',
  })
  if (asksFirst) await navigateTo(earlier.result)
  // They may also pay the new order later, from its own page.
  else forgetPaidGoods(orderNo)
  return !asksFirst
}
