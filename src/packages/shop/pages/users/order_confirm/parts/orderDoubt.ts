import { getOrderList } from '@/domain/shop/order/calls'
import type { ListedLine, OrderRow } from '@/domain/shop/order/types'
import { doubtAbout } from '@/request/outcome/doubt'
import { readMoment } from '@/util/dates'
import { orderingsFor } from './ordering'

/** Identifies goods by what every list of orders shows. Another colour is another purchase. */
export const goodsIn = (lines?: ListedLine[] | null) =>
  (lines ?? [])
    .map(({ storeName, suk, cartNum }) => `${storeName}/${suk ?? ''}x${cartNum}`)
    .toSorted()
    .join()

interface Note {
  payFee: number
  orderedAt: number
}

/**
 * The key is the goods, because a buyer who goes back and orders them again gets a new pre-order.
 */
export const orderDoubt = (lines?: ListedLine[] | null) =>
  doubtAbout<Note>(`order/${goodsIn(lines)}`)

const unpaid = 0
const paid = [1, 2, 3, 4]

const newestOrders = async (type: number) =>
  (await getOrderList({ type, page: 1, limit: 20 })).data?.list ?? []

/** How far the clocks of phone and shop may differ, in milliseconds. */
const clockError = 10 * 60_000

/**
 * Finds the order that an unanswered request has made, if any. An order does not name its
 * pre-order, so this looks for the newest unpaid one with the same goods and sum, or else for a new
 * one that has been paid since.
 */
export const findOutOrder = (lines?: ListedLine[] | null) =>
  orderDoubt(lines).findOut(async ({ payFee, orderedAt }) => {
    const goods = goodsIn(lines)
    const fits = (order: OrderRow) =>
      goodsIn(order.orderInfoList) === goods && Number(order.payPrice) === payFee
    const waiting = (await newestOrders(unpaid)).find(fits)
    if (waiting) return waiting

    const answered = orderingsFor(goods).map(({ order }) => order!.orderNo)
    const isNew = ({ orderId, createTime }: OrderRow) =>
      !answered.includes(orderId) && Number(readMoment(createTime)) > orderedAt - clockError
    return (await Promise.all(paid.map(newestOrders))).flat().find((row) => fits(row) && isNew(row))
  })
