import { getOrderList } from '@/domain/shop/order/calls'
import type { OrderLine } from '@/domain/shop/order/types'
import { doubtAbout } from '@/request/doubt'

export const goodsIn = (lines?: OrderLine[] | null) =>
  (lines ?? [])
    .map(({ productId, cartNum }) => `${productId}x${cartNum}`)
    .toSorted()
    .join()

/** It goes by the goods: who goes back and buys them again has another pre-order. */
export const orderDoubt = (lines?: OrderLine[] | null) =>
  doubtAbout<{ payFee: number }>(`order/${goodsIn(lines)}`)

/**
 * The number of the order that an unanswered call has made, if any. An order does not name its
 * pre-order, so this is the newest unpaid one with these goods and that sum.
 */
export const findOutOrder = (lines?: OrderLine[] | null) =>
  orderDoubt(lines).findOut(async ({ payFee }) => {
    const { data } = await getOrderList({ type: 0, page: 1, limit: 20 })
    return data?.list?.find(
      (order) =>
        goodsIn(order.orderInfoList) === goodsIn(lines) && Number(order.payPrice) === payFee,
    )?.orderId
  })
