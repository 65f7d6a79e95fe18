import { computed, reactive, shallowRef, watch } from 'vue'
import { isIos } from '@/platform/system'
import { toast } from '@/platform/feedback'
import { leadOn } from '@/platform/leadOn'
import { topPage, usePage } from '@/platform/pages'
import { underMask } from '@/platform/underMask'
import { failureOf } from '@/request/outcome/failure'
import { tellFailure } from '@/request/outcome/tellFailure'
import type { Id } from '@/store/types'
import { yuan } from '@/util/money'
import { oneAtATime } from '@/util/oneAtATime'
import type { PayRequest, PayType } from '../checkout/types'
import { freshenBalance, shownBalance, sumDue, whyShortOf } from './balance'
import { findOutPayment, isDue, paymentDoubt } from './paymentDoubt'
import { courseJustPaid, learnGoods } from './payingTwice'
import { payOrder } from './payOrder'
import { payWays } from './payWays'
import { tellOpening } from './tellOpening'

interface Host {
  /**
   * The ways that the sheet lists. Only the list of orders asks the shop which ones are open. It was
   * agreed that the page of an order always offers all, and the records of bargains always WeChat and
   * the balance. If one of these is closed, the shop has to refuse the payment.
   */
  payMode: () => PayType[]
  /** Called when an order was paid, or may have been, so that the page reloads. */
  reload: () => unknown
}

interface Payable {
  orderNo: string
  totalPrice: number
  goods: ReturnType<typeof learnGoods>
}

/** Pays existing orders. `PaymentSheet` draws it. */
export function usePaymentSheet({ payMode, reload }: Host) {
  const page = usePage()
  /** The order for which the sheet is open. */
  const opened = shallowRef<Payable>()
  const { isBusy, alone } = oneAtATime()
  let payChannel: PayRequest['payChannel'] = ''

  function open(orderNo: string, totalPrice: Id) {
    if (isBusy.value || !isDue(orderNo)) return
    opened.value = { orderNo, totalPrice: Number(totalPrice), goods: learnGoods(orderNo) }
    freshenBalance()
  }

  const close = () => (opened.value = undefined)
  const whenClosed = () =>
    new Promise((resolve) => watch(opened, resolve, { once: true, flush: 'sync' }))

  async function whyNotFromBalance(order: Payable) {
    const due = await sumDue(order.orderNo, order.totalPrice)
    if (due === order.totalPrice) return whyShortOf(due)
    order.totalPrice = due
    void reload()
    return `应付金额已变为${yuan(due)}，请确认后再付款`
  }

  async function pay(order: Payable, payType: PayType) {
    const { orderNo } = order
    const isWanted = () => opened.value === order && page === topPage()
    /** By now the sheet may be open for another order. */
    const end = () => opened.value === order && close()
    function complete() {
      end()
      return reload()
    }
    let choosesAnother = false
    try {
      const paid = await courseJustPaid(order.goods)
      if (paid) return tellOpening(paid.why)
      const reason = payType === 'yue' && (await whyNotFromBalance(order))
      if (!isWanted()) return
      choosesAnother = Boolean(reason)
      if (reason) return toast(reason)
      const asked = { orderNo, payType, payChannel, ...(!isIos() && { appId: null }) }
      const { way, isPaid } = await payOrder(isWanted, asked)
      if (!isPaid) return
      if (way === 'yue')
        return await leadOn(page, `${payWays.yue.name}成功`, complete, { icon: 'success', wait: 0 })
      // If the shop has not heard of it yet, the order says so.
      findOutPayment(orderNo).catch(() => {})
      await leadOn(page, '支付成功', complete, { wait: 2000 })
    } catch (reason) {
      // A payment in doubt has not failed, and `UnsurePayment` reports it.
      if (paymentDoubt(orderNo).isOpen) return
      if (payType === 'yue' || isWanted()) tellFailure(reason)
      // The shop may have refused because the order is already paid.
      if (failureOf(reason).kind === 'refused') void reload()
    } finally {
      if (!choosesAnother) end()
    }
  }

  const goPay = alone(async (payType: PayType) => {
    const order = opened.value
    // The sheet can still be tapped while it closes.
    if (!order) return
    if (!order.orderNo) return toast('请选择要支付的订单')
    if (payType !== 'yue') payChannel = payWays[payType].channel()
    // The back key closes the sheet under the mask, and the learner then no longer waits for an
    // answer.
    await underMask('支付中', () => Promise.race([pay(order, payType), whenClosed()]))
  })

  return reactive({
    isOpen: computed(() => opened.value !== undefined),
    isBusy,
    payMode: computed(payMode),
    balance: computed(shownBalance),
    open,
    close,
    goPay,
    reload,
  })
}
