import type { CourseInfo } from '@/domain/course/courseInfo'
import { isFree } from '@/domain/course/courseRules'
import type { ShopCoupon } from '@/domain/shop/coupon/calls'
import type { ProductSku } from '@/domain/shop/product/types'
import type { Id } from '@/store/types'
import { $h } from '@/util/decimal'

type Priced = Pick<CourseInfo, 'courseId' | 'isFreeGet' | 'salePrice'>

const costs = (sku: ProductSku, price: unknown) => Number(sku.price) === Number(price)

/**
 * Prefers a SKU that sells the shown course: the chosen one, or else the one at the course's own
 * price.
 */
export function skuToOrder(skus: ProductSku[], course?: Priced, chosen?: ProductSku) {
  const fitting = skus.filter((sku) => sku.relevanceCourseId == course?.courseId)
  return (
    fitting.find(({ id }) => id === chosen?.id) ??
    fitting.find((sku) => costs(sku, course?.salePrice)) ??
    fitting.at(-1) ??
    skus[0]
  )
}

/** The price without an activity. The shop charges its own price, not the school's. */
export function orderPrice(course?: Priced, sku?: ProductSku) {
  if (course && isFree(course)) return 0
  return sku?.price && !costs(sku, course?.salePrice) ? sku.price : course?.salePrice
}

/** The price after the member's best coupon. Undefined if no coupon applies. */
export function priceAfterCoupons(salePrice: Id | null | undefined, coupons: ShopCoupon[]) {
  const prices = coupons
    .filter(({ minPrice }) => $h.Sub(salePrice, minPrice) >= 0)
    .map(({ money }) => Math.max(0, $h.Sub(salePrice, money)))
  return prices.length ? Math.min(...prices) : undefined
}

interface Standing {
  isInReview: boolean
  isOwned: boolean
  isFree: boolean
  /** We know the product and its SKU. */
  isSold: boolean
  /** The school sells online at all. */
  sells: boolean
  hasService: boolean
}

/**
 * The text of the button at the foot. Undefined hides the button, because it would lead nowhere.
 */
export function signUpText(standing: Standing) {
  const { isInReview, isOwned, isFree, isSold, sells, hasService } = standing
  if (isInReview && !isSold) return undefined
  if (isOwned) return '去学习'
  if (isFree) return '免费领课'
  if (isSold && sells) return '立即报名'
  return hasService && !isInReview ? '联系客服' : undefined
}
