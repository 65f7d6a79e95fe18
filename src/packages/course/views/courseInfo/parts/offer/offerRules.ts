import type { CourseInfo } from '@/domain/course/courseInfo'
import { isFree } from '@/domain/course/courseRules'
import type { ShopCoupon } from '@/domain/shop/coupon/calls'
import type { ProductSku } from '@/domain/shop/product/types'
import type { Id } from '@/store/types'
import { $h } from '@/util/decimal'

type Priced = Pick<CourseInfo, 'courseId' | 'isFreeGet' | 'salePrice'>

const costs = (sku: ProductSku, price: unknown) => Number(sku.price) === Number(price)

/**
 * Always one that sells the course that shows, if there is any: the chosen one, else the one at the
 * course's own price.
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

/** What has to be paid without an activity. The shop takes its own price, not the school's. */
export function orderPrice(course?: Priced, sku?: ProductSku) {
  if (course && isFree(course)) return 0
  return sku?.price && !costs(sku, course?.salePrice) ? sku.price : course?.salePrice
}

/** The price after the best of the member's coupons that holds for it. Nothing without such a one. */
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
  /** The product and its SKU are known. */
  isSold: boolean
  /** The school sells anything online. */
  sells: boolean
  hasService: boolean
}

/** The text of the foot's button. There is none that would lead nowhere. */
export function signUpText(standing: Standing) {
  const { isInReview, isOwned, isFree, isSold, sells, hasService } = standing
  if (isInReview && !isSold) return undefined
  if (isOwned) return '去学习'
  if (isFree) return '免费领课'
  if (isSold && sells) return '立即报名'
  return hasService && !isInReview ? '联系客服' : undefined
}
