import type { Member } from '../../members'
import { activities, mostPerOrder, offeredSkus } from '../activities'
import { piecesIn, type FromActivity, type Line, type Order } from '../orders/records'
import { turnDown } from '../turnDown'

/** How an activity sets the price of a purchase, and what it does when the order changes. */
export interface Trade {
  /** The price of one piece, for the pre-order and again for the order. Refuses with `turnDown`. */
  price(activity: FromActivity, line: Line, member: Member): number
  placed?(order: Order, activity: FromActivity): void
  paid?(order: Order, activity: FromActivity): void
  /** Whether a paid order still waits for other buyers. */
  awaitsOthers?(activity: FromActivity): boolean
  /** The order was cancelled or refunded. */
  undone?(order: Order, activity: FromActivity): void
}

export const activityOf = ({ kind, id }: FromActivity) =>
  activities.find((known) => known.id === id && known.kind === kind) ??
  turnDown('活动不存在或已结束')

/** Sells at the activity's price while its quota lasts. Each kind adds its own rules. */
export const plainTrade = {
  price(from, { sku, cartNum }) {
    const activity = activityOf(from)
    if (!offeredSkus(activity).includes(sku)) turnDown('该商品不参加此活动')
    const most = mostPerOrder(activity)
    if (cartNum > most) turnDown(`该商品每次限购${most}件`)
    return cartNum > activity.quota ? turnDown('活动库存不足') : activity.price
  },
  placed: (order, from) => void (activityOf(from).quota -= piecesIn(order)),
  undone: (order, from) => void (activityOf(from).quota += piecesIn(order)),
} satisfies Trade
