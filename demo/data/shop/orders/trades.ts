import type { PreOrderDetail } from '../../../../src/domain/shop/checkout/types'
import type { Member } from '../../members'
import { bargainTrade } from '../offers/bargains'
import { groupTrade } from '../offers/groups'
import { seckillTrade } from '../offers/seckill'
import type { ActivityKind, FromActivity, Line, Order } from './records'

/** What an activity has to say about a purchase, and hears of its order. */
export interface Trade {
  /** Of one piece. Asked for the pre-order and again for the order; refuses with `turnDown`. */
  price(activity: FromActivity, line: Line, member: Member): number
  placed?(order: Order, activity: FromActivity): void
  paid?(order: Order, activity: FromActivity): void
  /** The order was cancelled or refunded. */
  undone?(order: Order, activity: FromActivity): void
}

export const trades: Record<ActivityKind, Trade> = {
  seckill: seckillTrade,
  bargain: bargainTrade,
  groupBuy: groupTrade,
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
