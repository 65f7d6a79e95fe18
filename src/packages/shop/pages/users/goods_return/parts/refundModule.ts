/*
 * Prepares a refund application and sends it. `load` fetches the order and the possible reasons,
 * and `subRefund` turns the learner's entries into the form. After success the page gives way to
 * the list of refunds; `showIfApplied` leads there too if a fresh look at the order shows an
 * earlier application.
 */
import { computed, ref } from 'vue'
import {
  applyRefund,
  getOrderDetail,
  ordeRefundReason,
  orderRefundVerify,
} from '@/domain/shop/order/calls'
import { isAgreed } from '@/domain/shop/order/orderActions'
import { requiredQuery } from '@/domain/shop/requiredQuery'
import { doneOnce } from '@/request/outcome/doneOnce'
import { leadOn } from '@/platform/leadOn'
import { definePageModule, redirectTo } from '@/platform/pages'
import { loadable } from '@/request/load/loadable'
import { oneAtATime } from '@/util/oneAtATime'

const showRefunds = () => redirectTo('/packages/shop/pages/users/user_return_list/index')

export const refundModule = definePageModule('refundModule', (page) => {
  const orderId = requiredQuery('orderId', '缺少订单id,无法退款')
  const order = loadable(() => applyRefund(orderId))
  const reasons = loadable(ordeRefundReason, { initial: [] })
  const index = ref(0)
  const explanation = ref('')
  const pictures = ref<string[]>([])
  const { isBusy, alone } = oneAtATime()

  // Without an order id there is nothing to load, so this gives true at once. Otherwise it is true
  // only if both loads succeed.
  const load = async () =>
    !orderId || (await Promise.all([order.load(), reasons.load()])).every(Boolean)

  /** The shop may refuse because the learner has already applied, for example in another window. */
  const showIfApplied = async () =>
    (await order.load()) && order.content?.refundStatus && showRefunds()

  const subRefund = alone(async () => {
    // If the reasons have not loaded, the chosen place holds none and the text goes out empty. Two
    // pictures `a` and `b` go out as `a,b`.
    const form = {
      uni: orderId,
      text: reasons.content[index.value] ?? '',
      refund_reason_wap_explain: explanation.value,
      refund_reason_wap_img: pictures.value.join(','),
    }
    // Asks the shop anew, because `order.content` may date from before the application.
    const isApplied = async () => Boolean((await getOrderDetail(orderId)).data.refundStatus)
    const sent = doneOnce<unknown>(`refund/${orderId}`, () => orderRefundVerify(form), isApplied)
    if (await isAgreed(sent, showIfApplied))
      await leadOn(page, '申请成功', showRefunds, { icon: 'success' })
  })

  return {
    orderId,
    order,
    reasonOptions: computed(() => reasons.content.map((text, value) => ({ text, value }))),
    /** If the reasons failed to load, retry when the learner needs them. */
    haveReasons: () => reasons.state === 'filled' || reasons.load(),
    index,
    explanation,
    pictures,
    isBusy,
    load,
    subRefund,
  }
})
