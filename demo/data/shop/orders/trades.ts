/*
 * Connects orders to the seckill, bargain and group trades, so that other code need not tell the
 * kinds apart. activityIn finds the kind in the app's request, and that kind then selects the
 * trade.
 */
import type { PreOrderDetail } from '../../../../src/domain/shop/checkout/types'
import type { ActivityKind } from '../activities'
import { bargainTrade } from '../offers/bargains'
import { groupTrade } from '../offers/groups'
import type { Trade } from '../offers/plainTrade'
import { seckillTrade } from '../offers/seckill'
import type { FromActivity, Order } from './records'

export const trades: Record<ActivityKind, Trade> = {
  seckill: seckillTrade,
  bargain: bargainTrade,
  groupBuy: groupTrade,
}

export function tellActivity(order: Order, what: 'placed' | 'paid' | 'undone') {
  // A trade may leave out a hook, which is then skipped.
  if (order.activity) trades[order.activity.kind][what]?.(order, order.activity)
}

export const awaitsOthers = ({ activity }: Order) =>
  Boolean(activity && trades[activity.kind].awaitsOthers?.(activity))

/** The field that contains the activity's id, for each kind of activity. */
export const idFields = {
  seckill: 'seckillId',
  bargain: 'bargainId',
  groupBuy: 'combinationId',
} as const

export function activityIn(detail: PreOrderDetail): FromActivity | undefined {
  // Missing and zero ids both count as absent. If several are set, the first in the order of
  // idFields wins.
  const kind = (Object.keys(idFields) as ActivityKind[]).find((one) =>
    Number(detail[idFields[one]]),
  )
  return kind && { kind, id: Number(detail[idFields[kind]]), detail }
}
