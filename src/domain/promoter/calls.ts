import { callShop, type Listed, type Paging } from '@/request/shop/callShop'
import type { DatedRows } from '@/request/shop/recordPages'
import type { Id } from '@/store/types'
import type {
  CommissionRow,
  MonthGroup,
  PeopleFilter,
  Period,
  PromotedPerson,
  RankedPromoter,
  SpreadInfo,
  WithdrawalForm,
  WithdrawalRow,
} from './types'

export const getSpreadInfo = () => callShop<SpreadInfo>('getSpreadInfo')

/** The backgrounds of a promoter's poster. */
export const spreadBanner = () => callShop<{ pic: string }[]>('spreadBanner', { page: 1, limit: 5 })

export const getRecordApi = (paging: Paging) =>
  callShop<Listed<DatedRows<WithdrawalRow>> | null>('getRecordApi', paging)
export const getCommissionInfo = (paging: Paging) =>
  callShop<Listed<DatedRows<CommissionRow>> | null>('getCommissionInfo', paging)

export const extractBank = () => callShop<string[]>('extractBank')
export const extractUser = () => callShop<{ commissionCount?: Id; minPrice?: Id }>('extractUser')
export const extractCash = (form: WithdrawalForm) => callShop('extractCash', form)

/**
 * `count` is the number of all people, `total` that of the first level, `totalLevel` that of the
 * second.
 */
export const spreadPeoCount = () =>
  callShop<{ count?: number; total?: number; totalLevel?: number }>('spreadPeoCount')
export const spreadPeople = (asked: Paging & PeopleFilter) =>
  callShop<Listed<PromotedPerson> | null>('spreadPeople', asked)

/** `limit` counts orders, so a month may continue on the next page. */
export const spreadOrder = (paging: Paging) =>
  callShop<(Listed<MonthGroup> & { count?: number }) | null>('spreadOrder', paging)

export const getRankList = (asked: Paging & { type: Period }) =>
  callShop<RankedPromoter[] | null>('getRankList', asked)
export const getBrokerageRank = (asked: Paging & { type: Period }) =>
  callShop<RankedPromoter[] | null>('getBrokerageRank', asked)
/** The member's own place, or 0 for none. */
export const brokerageRankNumber = (type: Period) =>
  callShop<number>('brokerageRankNumber', { type })
