import { shallowReactive } from 'vue'
import { emitAppEvent } from '@/platform/events'
import { memberCall, memberDeed, silent } from '@/request/school/calls'
import { isGood } from '@/request/outcome/failure'
import { tellFailure } from '@/request/outcome/tellFailure'
import { useRootStore } from '@/store'
import type { Id } from '@/store/types'

/** An order at the school's service, not at the shop. */
export interface CourseOrder {
  orderId: Id
  status: Id
  courseName?: string
  majorName?: string
  /** The list price. */
  primaryPrice?: Id
  salePrice?: Id
  validText?: string
}

export const unpaid = 0
export const paid = 1
const cancelled = 2

/** Cancelled orders that pages may still show as unpaid, from an older answer. */
const knownAsCancelled = shallowReactive(new Set<string>())

export const statusOf = ({ orderId, status }: CourseOrder) =>
  knownAsCancelled.has(String(orderId)) ? cancelled : Number(status)

export const statusText = (order: CourseOrder) =>
  ['待付款', '已付款', '已取消'][statusOf(order)] ?? ''

export const getOrderList = memberCall<{ data?: CourseOrder[] }>('/api-pro/school/corder/list')
export const getOrderDetail = memberCall<CourseOrder>('/api-pro/school/corder/detail')
const escOrder = memberDeed('/consume2/order/escOrder', 'POST', 'form')

/**
 * Tells the learner why and returns false if the school does not confirm the cancellation. It may
 * still have cancelled the order, now or earlier, so everything that shows orders reloads.
 */
export async function cancelOrder(orderId: Id) {
  const answer = await escOrder({ userId: useRootStore().uid, orderId }, silent)
  if (isGood(answer)) knownAsCancelled.add(String(orderId))
  else tellFailure(answer)
  emitAppEvent('updateOrderData')
  return isGood(answer)
}
