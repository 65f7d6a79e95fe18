import { computed, reactive, ref } from 'vue'
import { orderCreate } from '@/domain/shop/checkout/calls'
import type { LoadedPreOrder, OrderForm } from '@/domain/shop/checkout/types'
import { orderPath } from '@/domain/shop/order/orderPaths'
import { sumDue } from '@/domain/shop/payment/balance'
import { resultPath } from '@/domain/shop/payment/payWays'
import { noteOrder } from '@/domain/shop/payment/seenGoods'
import { leadOn } from '@/platform/leadOn'
import { isOpen, redirectTo, type OpenPage } from '@/platform/pages'
import { isUnheard } from '@/request/outcome/failure'
import { tellFailure } from '@/request/outcome/tellFailure'
import { findOutOrder, goodsIn, orderDoubt } from './orderDoubt'
import { keepOrdering, orderingOf } from './ordering'
import { getOrderPay, tellUnpaid } from './orderPayment'

/** Leaves out the way of paying, because every payment sends it again. */
const termsOf = (form: OrderForm) => JSON.stringify({ ...form, payType: '', payChannel: '' })

/**
 * Checks the sum again: the buyer may have spent the points or the coupon elsewhere since it was
 * shown.
 */
const costs = (orderNo: string, sum: number) =>
  sumDue(orderNo, sum).then(
    (due) => due === sum,
    () => false,
  )

/** Makes one order of a checkout's goods, and pays it. */
export function useSubmission(
  page: OpenPage,
  bought: () => LoadedPreOrder['orderInfoVo'] | undefined,
) {
  const lines = () => bought()?.orderDetailList
  const isPlaced = ref(false)
  /** The number of the order that was made here. */
  const orderNo = ref('')
  const isUnsure = computed(() => orderDoubt(lines()).isOpen)

  /** For an order whose sum or address may differ from those on the screen. */
  function showForChecking(orderNo: string, isPaid = false) {
    isPlaced.value = true
    const title = isPaid ? '订单已支付' : '订单已提交，请核对后付款'
    return leadOn(page, title, () => redirectTo(orderPath(orderNo)))
  }

  /** Opens the order that an unanswered request has made, or tells the buyer that there is none. */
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
        // If the page has closed, the next checkout of these goods finds out what happened.
        if (isUnheard(reason)) return isOpen(page) ? findOut(reason) : undefined
        keepOrdering(preOrderNo, { unanswered })
        return tellFailure(reason)
      })
    if (!created) return
    const placed = (orderNo.value = created.data.orderNo)
    isPlaced.value = true
    noteOrder({
      orderId: placed,
      orderInfoList: lines(),
      combinationId: bought()?.combinationId,
    })
    const result = resultPath(placed, form.payType)
    // The terms contain a name and a phone number and are no longer needed, so drop them.
    const order = { orderNo: placed, goods, placedAt: Date.now() }
    keepOrdering(preOrderNo, { result, order, unanswered: [] })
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
    /** A request for these goods is pending or unanswered, perhaps from another checkout. */
    isInDoubt: computed(() => Boolean(orderDoubt(lines()).note)),
    findOut,
    orderAndPay,
  })
}
