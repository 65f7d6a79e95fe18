import { expect, test } from 'vitest'
import { priceAfterCoupons, signUpText } from './offerRules'

const coupon = (money: string, minPrice?: string, isUse: boolean | number = 1) => ({
  id: 1,
  money,
  minPrice,
  isUse,
})

test.each([
  ['the best one', 100, [coupon('10'), coupon('30', '100.00', true), coupon('9')], 70],
  ['no tail of digits', '45.8', [coupon('5.60')], 40.2],
  ['never less than nothing', 100, [coupon('120')], 0],
  ['none that wants a dearer course', '99', [coupon('50', '100')], undefined],
  ['none that was not received', 100, [coupon('5', '0', false), coupon('5', '0', 2)], undefined],
])('Coupons: %s', (_, salePrice, coupons, price) => {
  expect(priceAfterCoupons(salePrice, coupons)).toBe(price)
})

const paid = { isInReview: false, isOwned: false, isFree: false, isSold: true, isPay: '1' }

test.each([
  [{ isFree: true, isSold: false, isPay: 0 }, '免费领课', '去学习'],
  [{}, '立即报名', '去学习'],
  [{ isPay: undefined }, '立即报名', '去学习'],
  [{ isPay: '0' }, '联系客服', '联系客服'],
  [{ isSold: false }, '联系客服', '联系客服'],
  [{ isInReview: true, isFree: true }, '免费领课', '去学习'],
  [{ isInReview: true, isPay: 0 }, '立即报名', '去学习'],
  [{ isInReview: true, isFree: true, isSold: false }, undefined, undefined],
])('The button for %j reads %s, and %s for an owner', (standing, text, ownersText) => {
  expect(signUpText({ ...paid, ...standing })).toBe(text)
  expect(signUpText({ ...paid, ...standing, isOwned: true })).toBe(ownersText)
})
