import type { ShopCoupon } from '@/domain/shop/coupon/calls'
import { isReceived } from '@/domain/shop/coupon/couponRules'
import type { Id } from '@/store/types'
import { $h } from '@/util/decimal'

/** The price after the best received coupon that holds for it. Nothing without such a one. */
export function priceAfterCoupons(salePrice: Id | null | undefined, coupons: ShopCoupon[]) {
  const prices = coupons
    .filter((coupon) => isReceived(coupon) && $h.Sub(salePrice, coupon.minPrice) >= 0)
    .map(({ money }) => Math.max(0, $h.Sub(salePrice, money)))
  return prices.length ? Math.min(...prices) : undefined
}

/** A school that says nothing about it takes payment. */
export const takesPayment = (isPay: unknown) => String(isPay) !== '0'

interface Standing {
  isInReview: boolean
  isOwned: boolean
  isFree: boolean
  /** The product and its SKU are known. */
  isSold: boolean
  isPay: unknown
}

/** The text of the foot's button. In store review there may be none. */
export function signUpText({ isInReview, isOwned, isFree, isSold, isPay }: Standing) {
  if (isInReview && !isSold) return undefined
  if (!isInReview && !isFree && !(isSold && takesPayment(isPay))) return '联系客服'
  if (isOwned) return '去学习'
  return isFree ? '免费领课' : '立即报名'
}
