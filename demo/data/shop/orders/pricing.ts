/*
 * Works out what a purchase costs, from the prices that its lines already carry. The coupon comes
 * off the goods first, points then pay for what is left, and freight is added last, so neither
 * discount lowers it.
 */
import type { OrderChoices } from '../../../../src/domain/shop/checkout/types'
import { couponsOf, holdsFor, stateOf, type Coupon } from '../coupons'
import { turnDown } from '../turnDown'
import { isVirtual, type Line, type Price, type Purchase } from './records'

const postage = 8
const freeFrom = 59
const pointsPerYuan = 100

const rounded = (amount: number) => Math.round(amount * 100) / 100

const worth = (lines: Line[]) =>
  rounded(lines.reduce((sum, { price, cartNum }) => sum + price * cartNum, 0))

const worthFor = (coupon: Coupon, { lines }: Purchase) =>
  worth(lines.filter(({ product }) => holdsFor(coupon, product)))

/** Activities and videos have a fixed price without discounts. */
const allowsDiscounts = ({ activity, isVideo }: Purchase) => !activity && !isVideo

/**
 * The floor of 0.01 keeps out a coupon without a minimum price when it holds for none of the
 * goods.
 */
export const usableCoupons = (purchase: Purchase) =>
  couponsOf(purchase.member.userId).filter(
    (held) =>
      allowsDiscounts(purchase) &&
      stateOf(held) === 'usable' &&
      worthFor(held.coupon, purchase) >= Math.max(held.coupon.minPrice, 0.01),
  )

export function priceOf(purchase: Purchase, choices: Partial<OrderChoices> = {}): Price {
  const goods = worth(purchase.lines)
  const isShipped = choices.shippingType !== 2 && !isVirtual(purchase)
  // Goods count before discounts: 60 less a coupon of 10 still ships free.
  const freight = isShipped && goods < freeFrom ? postage : 0

  const coupon = Number(choices.couponId)
    ? (usableCoupons(purchase).find(({ id }) => id == choices.couponId) ?? turnDown('优惠券不可用'))
    : undefined
  const couponFee = coupon ? Math.min(coupon.coupon.money, worthFor(coupon.coupon, purchase)) : 0

  const offered = choices.useIntegral && allowsDiscounts(purchase) ? purchase.member.integral : 0
  // With goods of 50, a coupon of 10 and 5000 points on offer, 4000 points are used. They cover
  // 40, and only the freight of 8 remains to pay.
  const points = Math.min(offered, Math.round((goods - couponFee) * pointsPerYuan))
  const pointsFee = points / pointsPerYuan

  const toPay = rounded(goods - couponFee - pointsFee + freight)
  return { goods, freight, coupon, couponFee, points, pointsFee, toPay }
}
