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

/** For a buyer who left before paying, or before the phone confirmed the payment. */
export const tellUnpaid = (orderNo: string) =>
  toast(paymentDoubt(orderNo).isOpen ? '订单已提交，支付结果尚未确认' : '订单已提交，尚未付款')

/**
 * The shop may refuse a payment because the order is already paid, for example from another window.
 */
const wasPaid = (orderNo: string) =>
  getOrderDetail(orderNo).then(
    ({ data }) => data.paid,
    () => false,
  )

/**
 * Pays a new order and opens its result. Resolves once the result shows, or the reason why there is
 * none.
 */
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
      // If the answer was lost, the balance may still have paid. The result page finds out.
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
    // The back key may have closed the notice of the failure, and this page may be closing too.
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
