import { callShop } from '@/request/shop/callShop'
import type { Id } from '@/store/types'

export interface LotteryPrize {
  id: Id
  name: string
  image?: string
}

export interface PrizeKind {
  /** 6 for goods. */
  type: number
  relevanceCourseId?: Id | null
}

export interface LotteryRecord extends PrizeKind {
  id: Id
  nickname?: string | null
  /** Of the prize. */
  name: string
  addTime: string
  /** Empty until the shop has sent the prize. */
  deliverInfo?: string | null
}

export interface LotteryWin extends LotteryPrize, PrizeKind {
  recordId: Id
  /** The shop's message for the winner. */
  prompt?: string | null
}

export interface LotteryInfo {
  storeLottery: {
    id: Id
    image?: string
    prize?: LotteryPrize[] | null
    /** The rules, as HTML. */
    content?: string | null
    isContent?: number
    isAllRecord?: number
    isPersonalRecord?: number
  }
  /** How often the member may still draw. */
  lotteryNum: number
  allRecord?: LotteryRecord[] | null
  userRecord?: LotteryRecord[] | null
}

/** Type 1 is the lottery for points. */
export const getLotteryTypeData = (type: number) =>
  callShop<LotteryInfo>('getLotteryTypeData', { type })

/** Returns 1 while that lottery is open. */
export const getIsLottery = (type: number) => callShop<number>('getIsLottery', { type })

export const startLottery = (id: Id) => callShop<LotteryWin>('startLottery', { id })

export const receiveLottery = (claim: { id: Id; receiveInfo: string }) =>
  callShop('receiveLottery', claim)
