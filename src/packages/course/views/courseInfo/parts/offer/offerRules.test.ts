/*
 * Checks the rules for prices and for the button at the foot with tables of cases: the price after
 * coupons, the SKU to order with its price, and the button's text. The SKU and button tables start
 * from a shared record and override single fields, so a row shows just what differs from it.
 */
import { expect, test } from 'vitest'
import type { ProductSku } from '@/domain/shop/product/types'
import { orderPrice, priceAfterCoupons, signUpText, skuToOrder } from './offerRules'

const coupon = (money: string, minPrice?: string) => ({ id: 1, money, minPrice })

// In the first row the coupon of 30 needs 100.00, which a price of 100 just meets, so the lowest
// result is 100 - 30 = 70.
test.each([
  ['the best one', 100, [coupon('10'), coupon('30', '100.00'), coupon('9')], 70],
  ['no tail of digits', '45.8', [coupon('5.60')], 40.2],
  ['never less than nothing', 100, [coupon('120')], 0],
  ['none that wants a dearer course', '99', [coupon('50', '100')], undefined],
])('Coupons: %s', (_, salePrice, coupons, price) => {
  expect(priceAfterCoupons(salePrice, coupons)).toBe(price)
})

const course = { courseId: 7, isFreeGet: 0, salePrice: 199 }
const skus = [
  { id: 1, relevanceCourseId: 8, price: '199.00' },
  { id: 2, relevanceCourseId: 7, price: '199.00' },
  { id: 3, relevanceCourseId: 7, price: '299.00' },
] as ProductSku[]

// The expected 199 is the course's own number and '299.00' the SKU's string, because orderPrice
// takes the SKU's price only where the two differ as numbers.
test.each([
  ['the one at the price that shows', course, undefined, 2, 199],
  ['the chosen one', course, skus[2], 3, '299.00'],
  ['none that sells another course', course, skus[0], 2, 199],
  [
    'the last one at a price that the school does not know',
    { ...course, salePrice: 1 },
    undefined,
    3,
    '299.00',
  ],
  ['nothing to pay for what is given away', { ...course, isFreeGet: 1 }, undefined, 2, 0],
  ['the first of those that all sell other courses', { ...course, courseId: 9 }, undefined, 1, 199],
])('Of several SKUs is ordered %s', (_, shown, chosen, id, price) => {
  const sku = skuToOrder(skus, shown, chosen)
  expect([sku?.id, orderPrice(shown, sku)]).toEqual([id, price])
})

const paid = {
  isInReview: false,
  isOwned: false,
  isFree: false,
  isSold: true,
  sells: true,
  hasService: true,
}

test.each([
  [{ isFree: true, isSold: false, sells: false }, '免费领课', '去学习'],
  [{}, '立即报名', '去学习'],
  [{ sells: false }, '联系客服', '去学习'],
  [{ sells: false, hasService: false }, undefined, '去学习'],
  [{ isSold: false }, '联系客服', '去学习'],
  [{ isInReview: true, isFree: true }, '免费领课', '去学习'],
  [{ isInReview: true, sells: false }, undefined, '去学习'],
  [{ isInReview: true, isFree: true, isSold: false }, undefined, undefined],
])('The button for %j reads %s, and %s for an owner', (standing, text, ownersText) => {
  expect(signUpText({ ...paid, ...standing })).toBe(text)
  // isOwned comes last so that it overrides the row. In review, an unsold course hides the button
  // even from its owner.
  expect(signUpText({ ...paid, ...standing, isOwned: true })).toBe(ownersText)
})
