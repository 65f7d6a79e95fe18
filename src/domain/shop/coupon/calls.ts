import type { Id } from '@/store/types'
import { callShop, type Listed, type Paging } from '@/request/shop/callShop'

export interface ShopCoupon {
  id: Id
  name?: string
  /** What it takes off. */
  money?: Id
  /** Amount of the order from which it holds. */
  minPrice?: Id
  /** 1 for everything, 2 for some products, 3 for some categories. */
  useType?: number
  /** Of the member's own coupons. */
  validStr?: 'usable' | 'unusable' | 'overdue' | 'notStart'
  useStartTimeStr?: string | null
  useEndTimeStr?: string | null
  /** Above 0, it holds for that many days after it is received. */
  day?: number
  /** On offer: 1 or true once received; 2 only greys it. At the checkout: chosen. */
  isUse?: boolean | number
  /** What its button reads while `isUse` is set. */
  use_title?: string
}

/** The coupons on offer; `type` is a `useType`, or empty for all. */
export const getCoupons = (asked: Paging & { productId?: Id; type?: number | '' }) =>
  callShop<ShopCoupon[] | null>('getCoupons', asked)
export const setCouponReceive = (couponId: Id) => callShop('setCouponReceive', { couponId })

export const getUserCoupons = (asked: Paging & { type: 'usable' | 'unusable' }) =>
  callShop<Listed<ShopCoupon> | null>('getUserCoupons', asked)
/** The member's coupons that hold for a purchase. */
export const getCouponsOrderPrice = (preOrderNo: string) =>
  callShop<ShopCoupon[]>('getCouponsOrderPrice', { preOrderNo })
