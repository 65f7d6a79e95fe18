import type { Id } from '@/store/types'

export interface SpreadInfo {
  /** The member's present commission. */
  commissionCount?: Id | null
  /** Earned yesterday. */
  lastDayCount?: Id | null
  /** Withdrawn so far. */
  extractCount?: Id | null
}

export interface WithdrawalRow {
  /** -1 refused, 0 under review, 1 paid out. */
  status: number
  createTime: string
  extractPrice: Id
}

export interface CommissionRow {
  title: string
  updateTime: string
  /** 1 is income. */
  type: number
  price: Id
}

export type ExtractType = 'bank' | 'weixin' | 'alipay'

export interface WithdrawalForm {
  extractType: ExtractType
  /** The cardholder, the WeChat id or the Alipay account. */
  name: string
  money: string
  cardum?: string
  bankName?: string
  wechat?: string
  alipayCode?: string
  qrcodeUrl?: string
}

interface Person {
  avatar?: string
  nickname: string
}

export interface PromotedPerson extends Person {
  /** When they joined. */
  time?: string | null
  childCount?: number | null
  orderCount?: number | null
  /** What the person has spent. */
  numberCount?: Id | null
}

export type SortKey = 'childCount' | 'numberCount' | 'orderCount'

export interface Sorting {
  sortKey: SortKey | ''
  isAsc?: 'DESC' | 'ASC' | ''
}

export interface PeopleFilter extends Sorting {
  keyword: string
  /** 0 for people whom the member has invited, 1 for those whom they have invited in turn. */
  grade: number
}

export interface PromotedOrder extends Person {
  /** The commission. */
  number: Id
  orderId: string
  time: string
}

export interface MonthGroup {
  time?: string | null
  count?: number | null
  child?: PromotedOrder[] | null
}

export type Period = 'week' | 'month'

export interface RankedPromoter extends Person {
  uid?: Id
  spreadCount?: number
  brokeragePrice?: Id
}
