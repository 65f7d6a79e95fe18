import { computed, reactive, ref } from 'vue'
import { toast } from '@/platform/feedback'
import { topPage, usePage } from '@/platform/pages'
import { useAskingOn } from '@/request/outcome/askOn'
import { failureOf } from '@/request/outcome/failure'
import { loadable } from '@/request/load/loadable'
import { getOrderDetail } from '../order/calls'
import type { ShopOrder } from '../order/types'
import { findOutPayment, notePaid, paymentDoubt, unsureTitle } from './paymentDoubt'

/**
 * Resolves once the shop has the payment. Returns undefined for an order that needs no question.
 */
type Query = (order: ShopOrder) => Promise<unknown> | undefined

/** The result of a payment: as the order says, or else as the shop answers when asked again. */
export function usePayResult(orderNo: string, query: Query) {
  const page = usePage()
  const order = loadable(() => getOrderDetail(orderNo))
  /** The answer to the query. */
  const isConfirmed = ref(false)
  /** Why the shop has not confirmed it. */
  const reason = ref('')
  const payResult = ref('订单查询中...')

  const say = (text: string) => (payResult.value = page.bar.title = text)

  const doubt = paymentDoubt(orderNo)
  const isAsking = ref(false)

  /** Resolves with whether it is paid. Rejects if the shop has not confirmed it. */
  async function confirm(shown: ShopOrder) {
    if (shown.paid) return true
    const isFound = await findOutPayment(orderNo)
    const asked = isFound ? Promise.resolve() : query(shown)
    if (!asked) return false
    await asked
    isConfirmed.value = true
    return true
  }

  async function ask(isQuiet: boolean) {
    isConfirmed.value = false
    reason.value = ''
    if (!(await order.load()) || !order.content) return false
    try {
      if (!(await confirm(order.content))) return void say('未支付')
      notePaid(orderNo)
      say('支付成功')
      return true
    } catch (cause) {
      const failure = failureOf(cause)
      if (page === topPage() && !isQuiet) toast(failure.reason)
      if (doubt.isOpen) return false
      reason.value = failure.reason
      return failure.kind !== 'signedOut'
    }
  }

  function look(isQuiet: boolean) {
    isAsking.value = true
    return ask(isQuiet).finally(() => {
      isAsking.value = false
      if (doubt.isOpen) payResult.value = unsureTitle
    })
  }

  const askOn = useAskingOn(
    () => doubt.isOpen,
    async () => isAsking.value || look(true),
  )
  const load = () => look(false)
  /** It may have been paid in another way meanwhile. */
  const renew = () => isPaid.value || isAsking.value || load().finally(askOn)

  const isPaid = computed(() => isConfirmed.value || Boolean(order.content?.paid))
  const isUnsure = computed(() => doubt.isOpen)
  return reactive({
    orderNo,
    order,
    isConfirmed,
    reason,
    payResult,
    isPaid,
    isUnsure,
    isAsking,
    load,
    renew,
  })
}
