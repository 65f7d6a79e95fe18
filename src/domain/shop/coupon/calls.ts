import type { Id } from '@/store/types'
import { callShop, type Listed, type Paging } from '@/request/shop/callShop'

export interface ShopCoupon {
  id: Id
  name?: string
  /** The amount that it takes off. */
  money?: Id
  /** The smallest order that it is valid for. */
  minPrice?: Id
  /** 1 for everything, 2 for some products, 3 for some categories. */
  useType?: number
  /** Only on the member's own coupons. */
  validStr?: 'usable' | 'unusable' | 'overdue' | 'notStart'
  useStartTimeStr?: string | null
  useEndTimeStr?: string | null
  /** Above 0, it is valid for so many days after it is received. */
  day?: number
  /**
   * For coupons on offer: 1 or true means received, and 2 only greys the card. At the checkout:
   * chosen.
   */
  isUse?: boolean | number
  /** The text of its button while `isUse` is set. */
  use_title?: string
}

/** The coupons on offer; `type` is a `useType`, or empty for all. */
export const getCoupons = (asked: Paging & { productId?: Id; type?: number | '' }) =>
  callShop<ShopCoupon[] | null>('getCoupons', asked)
export const setCouponReceive = (couponId: Id) => callShop('setCouponReceive', { couponId })

export const getUserCoupons = (asked: Paging & { type: 'usable' | 'unusable' }) =>
  callShop<Listed<ShopCoupon> | null>('getUserCoupons', asked)
/** The member's coupons that are valid for a purchase. */
export const getCouponsOrderPrice = (preOrderNo: string) =>
  callShop<ShopCoupon[]>('getCouponsOrderPrice', { preOrderNo })
