import type { OrderRow, ShopOrder } from './types'

/**
 * An order with its states as the app compares them. The shop may write them as texts, and "0" would
 * pass for a refund that is under way, or for a payment that was made.
 */
export const readStates = <Order extends OrderRow | ShopOrder>(order: Order): Order => ({
  ...order,
  ...('type' in order && { type: Number(order.type), shippingType: Number(order.shippingType) }),
  paid: ['true', '1'].includes(String(order.paid)),
  status: Number(order.status) || 0,
  refundStatus: Number(order.refundStatus) || 0,
})
