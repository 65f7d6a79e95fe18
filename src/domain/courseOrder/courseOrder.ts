import { shallowReactive } from 'vue'
import { emitAppEvent } from '@/platform/events'
import { memberCall, memberDeed, silent } from '@/request/school/calls'
import { isGood } from '@/request/outcome/failure'
import { tellFailure } from '@/request/outcome/tellFailure'
import { useRootStore } from '@/store'
import type { Id } from '@/store/types'

/** An order that the school service keeps, as opposed to one of the shop. */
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

/** Pages may still hold these as unpaid, from an older answer. */
const knownAsCancelled = shallowReactive(new Set<string>())

export const statusOf = ({ orderId, status }: CourseOrder) =>
  knownAsCancelled.has(String(orderId)) ? cancelled : Number(status)

export const statusText = (order: CourseOrder) =>
  ['待付款', '已付款', '已取消'][statusOf(order)] ?? ''

export const getOrderList = memberCall<{ data?: CourseOrder[] }>('/api-pro/school/corder/list')
export const getOrderDetail = memberCall<CourseOrder>('/api-pro/school/corder/detail')
const escOrder = memberDeed('/consume2/order/escOrder', 'POST', 'form')

/**
 * False, and says why, where the school does not say that it has cancelled the order. It may have done
 * so all the same, or earlier: whatever shows orders asks anew.
 */
export async function cancelOrder(orderId: Id) {
  const answer = await escOrder({ userId: useRootStore().uid, orderId }, silent)
  if (isGood(answer)) knownAsCancelled.add(String(orderId))
  else tellFailure(answer)
  emitAppEvent('updateOrderData')
  return isGood(answer)
}
