import type { PreOrderDetail } from '../../../../src/domain/shop/checkout/types'
import type { Member } from '../../members'
import { activities, activityTypes } from '../activities'
import {
  piecesIn,
  turnDown,
  type ActivityKind,
  type FromActivity,
  type Line,
  type Order,
} from './records'

/** What an activity has to say about a purchase, and hears of its order. */
export interface Trade {
  /** Of one piece. Asked for the pre-order and again for the order; refuses with `turnDown`. */
  price(activity: FromActivity, line: Line, member: Member): number
  placed?(order: Order, activity: FromActivity): void
  paid?(order: Order, activity: FromActivity): void
  /** The order was cancelled or refunded. */
  undone?(order: Order, activity: FromActivity): void
}

const activityOf = ({ kind, id }: FromActivity) =>
  activities.find((known) => known.id === id && known.type === activityTypes[kind]) ??
  turnDown('活动不存在或已结束')

/** Sells at the activity's price for as long as its quota lasts. */
export const plainTrade = {
  price(from, { product, cartNum }) {
    const { productId, quota, price } = activityOf(from)
    if (productId !== product.id) turnDown('该商品不参加此活动')
    return cartNum > quota ? turnDown('活动库存不足') : price
  },
  placed: (order, from) => void (activityOf(from).quota -= piecesIn(order)),
  undone: (order, from) => void (activityOf(from).quota += piecesIn(order)),
} satisfies Trade

/** An activity with rules of its own puts its trade here. */
export const trades: Record<ActivityKind, Trade> = {
  seckill: plainTrade,
  bargain: plainTrade,
  groupBuy: plainTrade,
}

export function tellActivity(order: Order, what: 'placed' | 'paid' | 'undone') {
  if (order.activity) trades[order.activity.kind][what]?.(order, order.activity)
}

/** The field by which the app and the shop name an activity of each kind. */
export const idFields = {
  seckill: 'seckillId',
  bargain: 'bargainId',
  groupBuy: 'combinationId',
} as const

export function activityIn(detail: PreOrderDetail): FromActivity | undefined {
  const kind = (Object.keys(idFields) as ActivityKind[]).find((one) =>
    Number(detail[idFields[one]]),
  )
  return kind && { kind, id: Number(detail[idFields[kind]]), detail }
}
