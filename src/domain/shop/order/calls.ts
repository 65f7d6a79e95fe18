/*
 * Sends the requests about orders and converts the states in the answers before anything else
 * reads them. An order that is fetched singly also updates what the phone remembers of its goods,
 * whereas a list of orders leaves that alone.
 */
import type { Id } from '@/store/types'
import { callShop, type Listed, type Paging } from '@/request/shop/callShop'
import { forgetPaidGoods } from '../payment/paidGoods'
import { noteOrder } from '../payment/seenGoods'
import { readStates } from './orderStates'
import type { OrderCounts, OrderRow, RefundForm, ShopOrder } from './types'

/** `type` is the tab, 0 to 4, or -3 for refunds. */
export async function getOrderList(asked: Paging & { type: number }) {
  const answer = await callShop<Listed<OrderRow>>('getOrderList', asked)
  return { ...answer, data: { ...answer.data, list: answer.data?.list?.map(readStates) } }
}
export const orderData = () => callShop<OrderCounts>('orderData')

const orderBy = (operation: 'getOrderDetail' | 'applyRefund') => async (orderNo: string) => {
  const answer = await callShop<ShopOrder>(operation, { orderNo })
  // This has to come before the refund check below, where the text "0" would count as a refund. An
  // answer without data passes through unchanged.
  const data = answer.data && readStates(answer.data)
  if (data) noteOrder(data)
  // Any state but 0 counts, so a refund that is still in progress already ends the wait for the
  // paid goods.
  if (data?.refundStatus) forgetPaidGoods(orderNo)
  return { ...answer, data }
}
export const getOrderDetail = orderBy('getOrderDetail')

export const orderTake = (id: Id) => callShop('orderTake', { id })
export const orderCancel = (id: Id) => callShop('orderCancel', { id })
export const orderDel = (id: Id) => callShop('orderDel', { id })

/** The picture of the code that a pickup store asks for. */
export const qrcodeApi = (text: string) =>
  callShop<{ code: string }>('qrcodeApi', { text, width: '145', height: '145' })

/** Only reads the order. `orderRefundVerify` applies for the refund. */
export const applyRefund = orderBy('applyRefund')
export const ordeRefundReason = () => callShop<string[]>('ordeRefundReason')
export const orderRefundVerify = (form: RefundForm) => callShop('orderRefundVerify', form)
