import type { Id } from '@/store/types'
import { requestShop } from '@/request/shop'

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

export interface Bargain {
  /** `stopTime` is in milliseconds since 1970. */
  productList?: { id: Id; image?: string; title?: string; stopTime: Id; minPrice: Id }[]
  totalPeopleSuccess?: Id
}

export interface Coupon {
  id: Id
  /** What it takes off. */
  money?: Id
  /** Amount of the order from which it holds. */
  minPrice?: Id
  /** Whether the member has received it. */
  isUse?: boolean
}

/** Without a running promotion the answer holds nothing. */
export const getSeckillIndexApi = () => requestShop.get<Seckill | null>('seckill/index')
export const getCombinationIndexApi = () => requestShop.get<GroupBuy | null>('combination/index')
export const getBargainIndexApi = () => requestShop.get<Bargain | null>('bargain/index')

export const getCoupons = (page: { page: number; limit: number; type?: number }) =>
  requestShop.get<Coupon[] | null>('coupons', page)
export const setCouponReceive = (couponId: Id) => requestShop.post('coupon/receive', { couponId })
