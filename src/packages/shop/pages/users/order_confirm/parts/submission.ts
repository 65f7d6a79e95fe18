import { computed, reactive, ref } from 'vue'
import { orderCreate } from '@/domain/shop/checkout/calls'
import type { OrderForm } from '@/domain/shop/checkout/types'
import { orderPath } from '@/domain/shop/order/orderPaths'
import type { OrderLine } from '@/domain/shop/order/types'
import { sumDue } from '@/domain/shop/payment/balance'
import { resultPath } from '@/domain/shop/payment/payWays'
import { leadOn } from '@/platform/leadOn'
import { isOpen, redirectTo, type OpenPage } from '@/platform/pages'
import { isUnheard } from '@/request/outcome/failure'
import { tellFailure } from '@/request/outcome/tellFailure'
import { findOutOrder, goodsIn, orderDoubt } from './orderDoubt'
import { keepOrdering, orderingOf } from './ordering'
import { getOrderPay, tellUnpaid } from './orderPayment'

/** The way of paying is said anew with every payment. */
const termsOf = (form: OrderForm) => JSON.stringify({ ...form, payType: '', payChannel: '' })

/** Points or a coupon may have gone elsewhere since the sum was shown. */
const costs = (orderNo: string, sum: number) =>
  sumDue(orderNo, sum).then(
    (due) => due === sum,
    () => false,
  )

/** Makes one order of a checkout's goods, and pays it. */
export function useSubmission(page: OpenPage, lines: () => OrderLine[] | null | undefined) {
  const isPlaced = ref(false)
  /** Of the order that was made here. */
  const orderNo = ref('')
  const isUnsure = computed(() => orderDoubt(lines()).isOpen)

  /** For an order that may have another sum or address than those that show. */
  function showForChecking(orderNo: string, isPaid = false) {
    isPlaced.value = true
    const title = isPaid ? '订单已支付' : '订单已提交，请核对后付款'
    return leadOn(page, title, () => redirectTo(orderPath(orderNo)))
  }

  /** Leads to the order that an unanswered call has made, or says that there is none to be found. */
  async function findOut(otherwise?: unknown) {
    try {
      const order = await findOutOrder(lines())
      if (!isOpen(page)) return
      if (order) await showForChecking(order.orderId, order.paid)
      else if (otherwise) tellFailure(otherwise)
    } catch (reason) {
      if (isOpen(page)) tellFailure(reason)
    }
  }

  async function orderAndPay(form: OrderForm, payFee: number, scene: number) {
    const { preOrderNo } = form
    const goods = goodsIn(lines())
    const { unanswered } = orderingOf(preOrderNo)
    keepOrdering(preOrderNo, { unanswered: [...unanswered, termsOf(form)] })
    const created = await orderDoubt(lines())
      .during({ payFee, orderedAt: Date.now() }, () => orderCreate(form))
      .catch((reason) => {
        // A doubt that outlives its page is left for the next checkout of these goods.
        if (isUnheard(reason)) return isOpen(page) ? findOut(reason) : undefined
        keepOrdering(preOrderNo, { unanswered })
        return tellFailure(reason)
      })
    if (!created) return
    const placed = (orderNo.value = created.data.orderNo)
    isPlaced.value = true
    const result = resultPath(placed, form.payType)
    // The terms hold a name and a phone number, and are of no more use.
    keepOrdering(preOrderNo, { result, order: { orderNo: placed, goods }, unanswered: [] })
    const isAsShown =
      unanswered.every((terms) => terms === termsOf(form)) &&
      (form.payType !== 'yue' || (await costs(placed, payFee)))
    if (!isOpen(page)) return tellUnpaid(placed)
    await (isAsShown ? getOrderPay(page, placed, form, scene) : showForChecking(placed))
  }

  return reactive({
    isPlaced,
    orderNo,
    isUnsure,
    /** A call for these goods is on its way or unanswered, be it from another checkout. */
    isInDoubt: computed(() => Boolean(orderDoubt(lines()).note)),
    findOut,
    orderAndPay,
  })
}
