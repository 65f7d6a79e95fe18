import type { ShopCoupon } from './calls'

export const couponTypes = [
  { name: 1, title: '通用券' },
  { name: 2, title: '商品券' },
  { name: 3, title: '品类券' },
]

/** The shop sends 1 or true. A 2 only greys a coupon. */
export const isReceived = ({ isUse }: ShopCoupon) => Number(isUse) === 1

/** State that the coupon popup shares with the component that opens it. */
export interface CouponState {
  /** Whether the popup is open. */
  coupon: boolean
  list: ShopCoupon[]
  /** The tab that the list belongs to. */
  type?: number
  /** The button text of coupons that are neither received nor chosen. */
  statusTile?: string
}
