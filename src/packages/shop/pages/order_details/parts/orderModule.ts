/*
 * Shows one shop order and carries out the learner's actions on it. Confirming a receipt reloads
 * the order, while deleting or cancelling announces that it is gone and leaves the page. Each
 * action first asks the learner, and passes `findOut` along to look at the order again when the
 * request does not succeed. The payment sheet reloads through the same `load`.
 */
import { watchEffect } from 'vue'
import { getOrderDetail, orderCancel, orderDel, orderTake } from '@/domain/shop/order/calls'
import { isAgreed, isSure } from '@/domain/shop/order/orderActions'
import { awaitsGroup } from '@/domain/shop/order/orderStates'
import type { ShopOrder } from '@/domain/shop/order/types'
import { usePaymentSheet } from '@/domain/shop/payment/paymentSheet'
import { allWays } from '@/domain/shop/payment/payWays'
import { requiredQuery } from '@/domain/shop/requiredQuery'
import { emitAppEvent } from '@/platform/events'
import { modal, toast } from '@/platform/feedback'
import { leadOn } from '@/platform/leadOn'
import { definePageModule, switchTab } from '@/platform/pages'
import { useAskingInSight } from '@/request/outcome/askOn'
import { loadable } from '@/request/load/loadable'
import { oneAtATime } from '@/util/oneAtATime'

const toMeTab = () => switchTab('/views/me/me')

export const refundColor = '#666666'

export const orderModule = definePageModule('orderModule', (page) => {
  const order_id = requiredQuery('order_id')
  const order = loadable(() => getOrderDetail(order_id))
  const { alone } = oneAtATime()

  // Read this before the effect first runs, since the effect overwrites the bar's colour and needs
  // the original for orders without a refund.
  const ownColor = page.bar.color
  watchEffect(() => (page.bar.color = order.content?.refundStatus ? refundColor : ownColor))

  let refusals = 0
  /**
   * The shop cancels orders that nobody pays. It may also refuse an order once for another reason,
   * so a page that shows one waits for the second refusal.
   */
  async function load() {
    if (!order_id) return
    await order.load()
    // Only refusals in a row count: a refusal, a lost connection and another refusal give 1, 0 and
    // 1, so the page stays.
    refusals = order.failure?.kind === 'refused' ? refusals + 1 : 0
    // With the state `failed`, the first refusal is enough to leave. In any other state, a count
    // of 1 stays and a count of 2 leaves.
    if (refusals > 1 || (refusals && order.state === 'failed'))
      await leadOn(page, order.failure!.reason, toMeTab)
  }

  /**
   * If the answer was lost, the order may have changed or be gone, so clear it before the reload.
   */
  function findOut(isUnheard: boolean) {
    if (isUnheard) order.clear()
    return load()
  }

  const confirmOrder = alone(async ({ id }: ShopOrder) => {
    const content = '为保障权益，请收到货确认无误后，再确认收货'
    if (!(await modal({ title: '确认收货', content })) || !(await isAgreed(orderTake(id), findOut)))
      return
    toast('操作成功', { icon: 'success' })
    await load()
  })

  const delOrder = alone(async ({ id }: ShopOrder) => {
    if (!(await isSure('确定删除该订单')) || !(await isAgreed(orderDel(id), findOut))) return
    // Sent before the page is left, so that listeners can drop the order without waiting for that.
    emitAppEvent('shopOrderGone', id)
    await leadOn(page, '删除成功', toMeTab, { icon: 'success' })
  })

  const cancelOrder = alone(async ({ id }: ShopOrder) => {
    if (!(await modal({ title: '提示', content: '确认取消该订单?' }))) return
    if (!(await isAgreed(orderCancel(id), findOut))) return
    emitAppEvent('shopOrderGone', id)
    await leadOn(page, '取消成功', toMeTab)
  })

  // These requests go to `order.load` directly and not through `load`, so a refusal here neither
  // adds to `refusals` nor leads away from the page.
  useAskingInSight(
    () => Boolean(order.content && awaitsGroup(order.content)),
    () => order.load({ tells: false }),
  )

  const payment = usePaymentSheet({ payMode: () => allWays, reload: load })

  return { order_id, order, payment, load, confirmOrder, delOrder, cancelOrder }
})
