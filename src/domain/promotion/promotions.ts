import type { Id } from '@/store/types'
import { callShop } from '@/request/shop/callShop'

/** Goods at a special price. */
export interface Offer {
  id: Id
  image?: string
  title?: string
  price: Id
  /** The price without the promotion. */
  otPrice?: Id
}

export interface Seckill {
  productList?: Offer[]
  secKillResponse?: {
    /** The hours of the time slot, separated by a comma. */
    time?: string
    /** End of the slot, in seconds since 1970. */
    timeSwap?: Id
    status?: number
  }
}

export interface GroupBuy {
  /** `people` buy together. */
  productList?: (Offer & { people: number })[]
  avatarList?: string[]
  totalPeople?: Id
}

interface Bargain {
  /** `stopTime` is in milliseconds since 1970. */
  productList?: { id: Id; image?: string; title?: string; stopTime: Id; minPrice: Id }[]
  totalPeopleSuccess?: Id
}

/** Without a running promotion, the answer is empty. */
export const getSeckillIndexApi = () => callShop<Seckill | null>('getSeckillIndexApi')
export const getCombinationIndexApi = () => callShop<GroupBuy | null>('getCombinationIndexApi')
export const getBargainIndexApi = () => callShop<Bargain | null>('getBargainIndexApi')
