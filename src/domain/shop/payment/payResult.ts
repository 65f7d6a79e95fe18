import { computed, reactive, ref } from 'vue'
import { toast } from '@/platform/feedback'
import { topPage, usePage } from '@/platform/pages'
import { failureOf } from '@/request/failure'
import { loadable } from '@/request/loadable'
import { getOrderDetail } from '../order/calls'
import type { ShopOrder } from '../order/types'

/** Resolves once the shop has the payment. Returns nothing for an order that it does not ask about. */
type Query = (order: ShopOrder) => Promise<unknown> | undefined

/** What has come of a payment: the order says so, or else the shop when it is asked once more. */
export function usePayResult(orderNo: string, query: Query) {
  const page = usePage()
  const order = loadable(() => getOrderDetail(orderNo))
  /** What the query has brought: 1 confirmed, 2 not confirmed. */
  const marker = ref<0 | 1 | 2>(0)
  const msg = ref('')
  const payResult = ref('订单查询中...')

  const say = (text: string) => (payResult.value = page.bar.title = text)

  async function load() {
    marker.value = 0
    if (!(await order.load()) || !order.content) return false
    const asked = !order.content.paid && query(order.content)
    if (!asked) return void say(order.content.paid ? '支付成功' : '未支付')
    try {
      await asked
      marker.value = 1
      say('支付成功')
      return true
    } catch (cause) {
      const { kind, reason } = failureOf(cause)
      marker.value = 2
      msg.value = reason
      if (page === topPage()) toast(reason)
      return kind !== 'signedOut'
    }
  }

  const isPaid = computed(() => marker.value === 1 || Boolean(order.content?.paid))
  return reactive({ orderNo, order, marker, msg, payResult, isPaid, load })
}
