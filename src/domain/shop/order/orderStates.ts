import type { OrderRow, ShopOrder } from './types'

/**
 * Converts the states of an order to numbers. The shop may send texts, and the text "0" would count
 * as a refund in progress, or as a payment.
 */
export const readStates = <Order extends OrderRow | ShopOrder>(order: Order): Order => ({
  ...order,
  ...('type' in order && { type: Number(order.type), shippingType: Number(order.shippingType) }),
  paid: ['true', '1'].includes(String(order.paid)),
  status: Number(order.status) || 0,
  refundStatus: Number(order.refundStatus) || 0,
})

/** The shop forms a new group a moment after its first member has paid. */
export const awaitsGroup = ({ paid, combinationId, pinkId }: ShopOrder) =>
  paid && Number(combinationId) > 0 && !Number(pinkId)
