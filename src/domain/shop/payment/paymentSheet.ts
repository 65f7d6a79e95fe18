import { computed, reactive, ref } from 'vue'
import { hideLoadingMask, showLoadingMask, toast } from '@/platform/feedback'
import { navigateTo, usePage } from '@/platform/pages'
import { Tips } from '@/platform/tips'
import { failureOf } from '@/request/failure'
import { useRootStore } from '@/store'
import type { Id } from '@/store/types'
import { oneAtATime } from '@/util/oneAtATime'
import type { PayRequest, PayType } from '../checkout/types'
import { leadOn } from '../leadOn'
import { channelOf, paidByPhone, payOrder, resultPath } from './payOrder'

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
  const balance = computed(() => store.userInfo.nowMoney ?? 0)
  const { isBusy, alone } = oneAtATime()
  let order = { orderNo: '', totalPrice: 0 }
  let payChannel: PayRequest['payChannel'] = ''

  function open(orderNo: string, totalPrice: Id) {
    if (isBusy.value) return
    const way = paidByPhone.get(orderNo)
    if (way) return void navigateTo(resultPath(orderNo, way))
    order = { orderNo, totalPrice: Number(totalPrice) }
    isOpen.value = true
  }

  const close = () => (isOpen.value = false)
  function complete() {
    close()
    return reload()
  }

  const goPay = alone(async (payType: PayType) => {
    const { orderNo, totalPrice } = order
    // It can still be tapped while it sinks.
    if (!isOpen.value) return
    if (!orderNo) return toast('请选择要支付的订单')
    if (payType === 'yue' && Number(balance.value) < totalPrice) return toast('余额不足！')
    if (payType !== 'yue') payChannel = channelOf(payType)
    showLoadingMask('支付中')
    try {
      const { way, isPaid } = await payOrder(page, { orderNo, payType, payChannel })
      if (!isPaid) return
      if (way === 'yue') await leadOn(page, { title: '余额支付成功', icon: 'success' }, complete, 0)
      else await leadOn(page, { title: '支付成功' }, complete, 2000)
    } catch (reason) {
      void Tips({ title: reason })
      // The answer may have been lost, or the refusal is that the order is paid already.
      if (failureOf(reason).kind !== 'signedOut') void reload()
    } finally {
      hideLoadingMask()
      close()
    }
  })

  return reactive({ isOpen, payMode: computed(payMode), balance, open, close, goPay })
}
