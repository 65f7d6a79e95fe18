import type { OrderForm, PayType } from '@/domain/shop/checkout/types'
import { getOrderDetail } from '@/domain/shop/order/calls'
import { notePaid, paymentDoubt } from '@/domain/shop/payment/paymentDoubt'
import { payOrder } from '@/domain/shop/payment/payOrder'
import { payWays, resultPath } from '@/domain/shop/payment/payWays'
import { toast } from '@/platform/feedback'
import { leadOn } from '@/platform/leadOn'
import {
  navigateBack,
  navigateTo,
  pagesSettled,
  redirectTo,
  topPage,
  type OpenPage,
} from '@/platform/pages'
import { failureOf } from '@/request/outcome/failure'
import { tellFailure } from '@/request/outcome/tellFailure'

const paid = '支付成功'

/** For who has left before they could pay, or before the phone said that they have. */
export const tellUnpaid = (orderNo: string) =>
  toast(paymentDoubt(orderNo).isOpen ? '订单已提交，支付结果尚未确认' : '订单已提交，尚未付款')

/** A payment may be refused because the order was paid already, as from another window. */
const wasPaid = (orderNo: string) =>
  getOrderDetail(orderNo).then(
    ({ data }) => data.paid,
    () => false,
  )

/** Pays a new order and leads to its result. Ends when that shows, or why it does not. */
export async function getOrderPay(
  page: OpenPage,
  orderNo: string,
  { payType, payChannel }: OrderForm,
  scene: number,
) {
  const resultOf = (way: PayType) => () =>
    (payWays[way].vendor?.returnPath ? navigateTo : redirectTo)(resultPath(orderNo, way))
  const isWanted = () => page === topPage()
  const outcome = await payOrder(isWanted, { orderNo, payType, payChannel, scene }).catch(
    async (cause) => {
      // Without an answer the balance may have paid all the same: the result page finds out.
      if (paymentDoubt(orderNo).isOpen) return void (isWanted() && resultOf(payType)())
      const { reason, kind } = failureOf(cause)
      const hasResult = kind === 'offline' || (await wasPaid(orderNo))
      return leadOn(page, reason, hasResult ? resultOf(payType) : navigateBack)
    },
  )
  if (!outcome) return
  const { way, isPaid } = outcome
  const showResult = resultOf(way)

  if (!isPaid) {
    // The back key may have ended the notice of the failure, and its page is on the way out.
    await pagesSettled()
    return void (await (isWanted() ? showResult() : tellUnpaid(orderNo)))
  }
  const { vendor } = payWays[way]
  if (!vendor) return leadOn(page, paid, showResult)
  if (vendor.returnPath) return leadOn(page, paid, showResult, { wait: 1000 })
  await vendor.query(orderNo).then(() => {
    notePaid(orderNo)
    return leadOn(page, paid, showResult, { wait: 2000 })
  }, tellFailure)
}
