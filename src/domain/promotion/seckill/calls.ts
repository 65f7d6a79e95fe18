import { callShop, type Listed, type Paging } from '@/request/shop/callShop'
import type { Id } from '@/store/types'
import type { OfferDetail, OfferInfo } from '../detail/types'
import type { Offer } from '../promotions'

export interface SeckillSlot {
  id: Id
  /** Its start and its end, separated by a comma. */
  time: string
  /** 1 not started, 2 running. Anything else is over. */
  status: number
  statusName: string
  /** A JSON list of banners, each with its address in `sattDir`. */
  slide?: string | null
}

export interface SeckillGoods extends Offer {
  quota: Id
  unitName?: string
  /** The sold share, from 0 to 100. */
  percent: Id
}

export interface StoreSeckill extends OfferInfo {
  /** 0 closed, 1 not started, 2 running. */
  seckillStatus: number
  startTime: string
  /** Its end, in seconds since 1970. */
  timeSwap: Id
  /** The largest quantity for one order. */
  num?: Id
}

interface SeckillDetail extends OfferDetail {
  storeSeckill: StoreSeckill
}

/** For a day without slots, the shop may send an empty text. */
export const getSeckillHeaderApi = () => callShop<SeckillSlot[] | '' | null>('getSeckillHeaderApi')
export const getSeckillList = (timeId: Id, paging: Paging) =>
  callShop<Listed<SeckillGoods>>('getSeckillList', { timeId, ...paging })
export const getSeckillDetail = (id: Id) => callShop<SeckillDetail>('getSeckillDetail', { id })
