/*
 * Runs the list of orders: one status tab at a time, with its counts, and with cancelling,
 * deleting and paying. The tab number goes to the shop as the type of the list, so it has to be
 * set before the list restarts. Cancelling and deleting ask the buyer first. Once done, they take
 * the row out through the same function that the shopOrderGone event calls.
 */
import { ref } from 'vue'
import { usePagedList } from '@/request/load/usePagedList'
import { shopPages } from '@/request/shop/callShop'
import { getPayConfig } from '@/domain/shop/checkout/calls'
import { getOrderList, orderCancel, orderData, orderDel } from '@/domain/shop/order/calls'
import { isAgreed, isSure } from '@/domain/shop/order/orderActions'
import type { OrderRow } from '@/domain/shop/order/types'
import { usePaymentSheet } from '@/domain/shop/payment/paymentSheet'
import { openWays } from '@/domain/shop/payment/payWays'
import { useAppEvent } from '@/platform/events'
import { toast } from '@/platform/feedback'
import { definePageModule, topPage } from '@/platform/pages'
import { underMask } from '@/platform/underMask'
import { loadable } from '@/request/load/loadable'
import type { Id } from '@/store/types'
import { oneAtATime } from '@/util/oneAtATime'

export const orderListModule = definePageModule('orderListModule', (page) => {
  const orderStatus = ref(0)
  const counts = loadable(orderData, { initial: {}, tells: false })
  const list = usePagedList(
    shopPages((paging) => getOrderList({ ...paging, type: orderStatus.value })),
    { size: 20, immediate: false, besides: [counts] },
  )
  const payConfig = loadable(getPayConfig, { tells: false })
  const { alone } = oneAtATime()

  const refresh = () => Promise.all([counts.load(), list.refresh()])

  function load() {
    // Content that has loaded is kept. If there is none yet, each load tries again without holding
    // up the list.
    if (!payConfig.content) void payConfig.load()
    return refresh()
  }

  function statusClick(tab: number) {
    // A tap on the open tab must not clear its rows.
    if (tab === orderStatus.value) return
    orderStatus.value = tab
    void list.restart({ clear: true })
  }

  /** The rows after it move up, so reload the pages, as at every return. */
  function remove(id: Id) {
    // The loose comparison also matches an id that came as text, such as '12' for 12.
    list.rows = list.rows.filter((row) => row.id != id)
    if (page === topPage()) void refresh()
  }
  useAppEvent('shopOrderGone', remove)

  function tellGone({ id }: OrderRow, title: string) {
    toast(title, { icon: 'success' })
    remove(id)
  }

  const cancelOrder = alone(async (order: OrderRow) => {
    if (!order.id) return toast('缺少订单号无法取消订单')
    if (!(await isSure('确定取消该订单'))) return
    const cancelling = underMask('正在取消中', () => orderCancel(order.id))
    if (await isAgreed(cancelling, refresh)) tellGone(order, '取消成功')
  })

  const delOrder = alone(async (order: OrderRow) => {
    // The request stands behind the &&, so nothing is sent to the shop until isSure has answered
    // yes.
    if ((await isSure('确定删除该订单')) && (await isAgreed(orderDel(order.id), refresh)))
      tellGone(order, '删除成功')
  })

  const payment = usePaymentSheet({
    // A function, because the settings have not loaded yet when this line runs.
    payMode: () => openWays(payConfig.content),
    reload: refresh,
  })

  return { orderStatus, list, counts, payConfig, payment, load, statusClick, cancelOrder, delOrder }
})
