import { callShop, type Listed, type Paging } from '@/request/shop/callShop'
import type { DatedRows } from '@/request/shop/recordPages'
import type { Id } from '@/store/types'

export interface BalanceSummary {
  nowMoney?: Id
  /** The total that was ever recharged, and spent. */
  recharge?: Id
  orderStatusSum?: Id
}

export interface Bill {
  title: string
  add_time: string
  /** True or 1 for money that came in. Some answers contain a text. */
  pm: boolean | Id
  /** Without its sign. */
  number: Id
}

export const isIncome = ({ pm }: Pick<Bill, 'pm'>) => ['true', '1'].includes(String(pm))

export type BillFilter = 'all' | 'expenditure' | 'income'

export interface RechargeQuota {
  id: Id
  price: Id
  /** Credited on top of the price. */
  giveMoney: Id
}

interface RechargeSettings {
  rechargeQuota?: RechargeQuota[] | null
  rechargeAttention?: string[] | null
}

export const getuserDalance = () => callShop<BalanceSummary | null>('getuserDalance')

export const getBillList = (asked: Paging & { type: BillFilter }) =>
  callShop<Listed<DatedRows<Bill>> | null>('getBillList', asked)

export const getRechargeApi = () => callShop<RechargeSettings | null>('getRechargeApi')

/** Moves commission into the balance. */
export const transferIn = (asked: { price: number }) => callShop('transferIn', asked)
