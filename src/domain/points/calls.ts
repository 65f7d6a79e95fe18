import { callShop, type Listed, type Paging } from '@/request/shop/callShop'
import type { DatedRows } from '@/request/shop/recordPages'
import type { Id } from '@/store/types'

interface PointsSummary {
  integral?: Id
  /** The total that was ever earned, and spent. */
  sumIntegral?: Id
  deductionIntegral?: Id
  frozenIntegral?: Id
}

/** `type` 1 means earned, anything else spent. The amount has no sign. */
export interface PointsMovement {
  title: string
  updateTime: string
  type: number
  integral: Id
}

/** The same for experience. */
export interface ExperienceMovement {
  title: string
  createTime: string
  type: number
  experience: Id
}

/** One day of the cycle of daily check-ins. */
export interface RewardDay {
  title: string
  integral: Id
  is_sgin?: boolean
}

interface SignInfo {
  integral?: Id
  /** The total number of days with a check-in. */
  sumSignDay?: Id
  /** How many days of the present cycle have been reached. */
  signNum?: Id
  isDaySign?: boolean
}

export interface SignRecord {
  title: string
  createDay: string
  /** The points that it earned. */
  number: Id
}

export const postIntegralUser = () => callShop<PointsSummary | null>('postIntegralUser')
export const getIntegralList = (paging: Paging) =>
  callShop<Listed<PointsMovement> | null>('getIntegralList', paging)

export const getSignConfig = () => callShop<RewardDay[] | null>('getSignConfig')
export const postSignUser = () =>
  callShop<SignInfo | null>('postSignUser', { all: 0, integral: 0, sign: 1 })
export const getSignList = (paging: Paging) =>
  callShop<Listed<SignRecord> | null>('getSignList', paging)
export const getSignMonthList = (paging: Paging) =>
  callShop<Listed<DatedRows<SignRecord>> | null>('getSignMonthList', paging)
/** Checks in for today, and returns the points earned. */
export const setSignIntegral = () => callShop<{ integral?: Id } | null>('setSignIntegral')

/** The levels from the lowest on, each with the experience that it needs. */
export const getlevelInfo = () => callShop<{ experience: Id }[] | null>('getlevelInfo')
export const getlevelExpList = (paging: Paging) =>
  callShop<Listed<ExperienceMovement> | null>('getlevelExpList', paging)
