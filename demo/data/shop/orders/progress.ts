import type { PayType } from '../../../../src/domain/shop/checkout/types'
import { now } from '../../../dates'
import { later } from '../../../later'
import { askForSignature, comesWithAgreement } from '../../agreement/agreements'
import { own } from '../../course/ownership'
import { rewardPromoter } from '../promoter/sales'
import { noteCourseOrder } from '../../me/courseOrders'
import { moveFunds } from '../purse'
import { parcel } from './pastOrders'
import { undoOrder } from './placing'
import { isOfCourses, isVirtual, type Order } from './records'
import { rewardBuyer, takeRewardBack } from './rewards'
import { awaitsOthers, tellActivity } from './trades'

/** The shop works fast, so that one person can follow an order to its end. */
export const inAMinute = () => Date.now() + 60_000

export function markPaid(order: Order, payType: PayType) {
  if (order.payTime || order.isGone) return
  Object.assign(order, { payType, payTime: now() })
  for (const { product, cartNum } of order.lines) product.sales += cartNum
  later(2, () => tellSchool(order))
  tellActivity(order, 'paid')
  rewardPromoter(order)
  rewardBuyer(order)
  if (!isOfCourses(order)) order.dueAt = inAMinute()
  // That of a group is completed when the school hears of it.
  else if (order.activity?.kind !== 'groupBuy') complete(order)
}

/**
 * The school is another service. It hears of a payment after the shop, and of one for a group once
 * that is full.
 */
function tellSchool(order: Order) {
  if (order.refund) return
  if (awaitsOthers(order)) return later(1, () => tellSchool(order))
  if (isOfCourses(order)) complete(order)
  for (const { sku, price } of order.lines) {
    if (!sku.relevanceCourseId) continue
    const { userId } = order.member
    const wantsSignature = comesWithAgreement(sku.relevanceCourseId)
    own(userId, sku.relevanceCourseId, wantsSignature ? 1 : 0)
    // A course that was bought alone cost what the buyer paid, after coupon and points.
    const cost = order.lines.length === 1 ? order.price.toPay : price
    const orderId = noteCourseOrder(userId, sku.relevanceCourseId, cost)
    if (wantsSignature) askForSignature(userId, orderId, sku.relevanceCourseId)
  }
}

/** For courses, because there is nothing to send. */
const complete = (order: Order) =>
  Object.assign(order, { status: 3, delivery: { deliveryType: 'fictitious' } })

function send(order: Order) {
  order.status = order.store ? 2 : 1
  if (!order.store)
    order.delivery = isVirtual(order) ? { deliveryType: 'fictitious' } : parcel(order.id)
}

function payBack(order: Order) {
  if (order.payType === 'yue')
    moveFunds(order.member, Boolean(order.withCoins), order.price.toPay, '订单退款')
  undoOrder(order)
  takeRewardBack(order)
}

/** Does what has become due since the last request for this order. */
export function catchUp(order: Order) {
  if (!order.dueAt || order.dueAt > Date.now()) return
  order.dueAt = undefined
  if (!order.refund) return send(order)
  order.refund.status = 2
  payBack(order)
}
