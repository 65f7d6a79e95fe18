import { computed, reactive, ref } from 'vue'
import { isIos } from '@/platform/device'
import { toast } from '@/platform/feedback'
import { leadOn } from '@/platform/leadOn'
import { topPage, usePage } from '@/platform/pages'
import { underMask } from '@/platform/underMask'
import { failureOf } from '@/request/outcome/failure'
import { tellFailure } from '@/request/outcome/tellFailure'
import { useRootStore } from '@/store'
import type { Id } from '@/store/types'
import { oneAtATime } from '@/util/oneAtATime'
import type { PayRequest, PayType } from '../checkout/types'
import { shownBalance, whyShortOf } from './balance'
import { findOutPayment, isDue, paymentDoubt } from './paymentDoubt'
import { channelOf, payOrder } from './payOrder'

interface Host {
  /** The ways that the sheet lists. */
  payMode: () => PayType[]
  /** An order has been paid, or may have been: the page brings itself up to date. */
  reload: () => unknown
}

/** Pays orders that exist already. `PaymentSheet` draws it. */
export function usePaymentSheet({ payMode, reload }: Host) {
  const page = usePage()
  const store = useRootStore()
  const isOpen = ref(false)
  const { isBusy, alone } = oneAtATime()
  let order = { orderNo: '', totalPrice: 0 }
  let payChannel: PayRequest['payChannel'] = ''

  function open(orderNo: string, totalPrice: Id) {
    if (isBusy.value || !isDue(orderNo)) return
    order = { orderNo, totalPrice: Number(totalPrice) }
    isOpen.value = true
    // The stored balance may be days old.
    void store.getUserInfo()
  }

  const close = () => (isOpen.value = false)
  function complete() {
    close()
    return reload()
  }

  async function pay(orderNo: string, payType: PayType) {
    const asked = { orderNo, payType, payChannel, ...(!isIos() && { appId: null }) }
    const { way, isPaid } = await payOrder(page, asked)
    if (!isPaid) return
    if (way === 'yue') return leadOn(page, '余额支付成功', complete, { icon: 'success', wait: 0 })
    // Where the shop has not heard of it yet, the order says so.
    findOutPayment(orderNo).catch(() => {})
    await leadOn(page, '支付成功', complete, { wait: 2000 })
  }

  const goPay = alone(async (payType: PayType) => {
    const { orderNo, totalPrice } = order
    // It can still be tapped while it sinks.
    if (!isOpen.value) return
    if (!orderNo) return toast('请选择要支付的订单')
    if (payType !== 'yue') payChannel = channelOf(payType)
    let choosesAnother = false
    try {
      await underMask('支付中', async () => {
        const reason = payType === 'yue' && (await whyShortOf(totalPrice))
        choosesAnother = Boolean(reason)
        if (reason) return toast(reason)
        if (page === topPage()) await pay(orderNo, payType)
      })
    } catch (reason) {
      // A payment in doubt has not failed: `UnsurePayment` speaks of it.
      if (paymentDoubt(orderNo).isOpen) return
      tellFailure(reason)
      // The refusal may be that the order is paid already.
      if (failureOf(reason).kind === 'refused') void reload()
    } finally {
      if (!choosesAnother) close()
    }
  })

  return reactive({
    isOpen,
    isBusy,
    payMode: computed(payMode),
    balance: computed(shownBalance),
    open,
    close,
    goPay,
    reload,
  })
}
