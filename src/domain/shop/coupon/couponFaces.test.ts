/*
 * Gives each face a coupon with an id and a few fields, and compares only the fields that the row
 * names. The two tables differ because an offer falls back to a default scope and a held coupon
 * does not.
 */
import { expect, test } from 'vitest'
import type { ShopCoupon } from './calls'
import { heldFace, offerFace } from './couponFaces'

const grey = (worth: boolean, scope: boolean, action: boolean) => ({ worth, scope, action })
type Case = [given: Partial<ShopCoupon>, shown: object]

// The last three rows go down by degrees: `isUse` true greys all three parts, 2 spares the button,
// and 3 greys only the amount.
test.each<Case>([
  [
    { money: '5.50', minPrice: '0.00' },
    { money: 5.5, minPrice: 0 },
  ],
  [{ minPrice: 0 }, { money: '', minPrice: '' }],
  [{ useType: 7 }, { scope: '商品' }],
  [{ day: 0, useEndTimeStr: '2027-01-31' }, { validity: '' }],
  [{ isUse: true }, { action: '已领取', grey: grey(true, true, true) }],
  [{ isUse: 2 }, { action: '立即领取', grey: grey(true, true, false) }],
  [{ isUse: 3 }, { action: '立即领取', grey: grey(true, false, false) }],
])('An offer with %j', (given, shown) => {
  expect(offerFace({ id: 1, ...given })).toMatchObject(shown)
})

// A held coupon ignores `day`: with 30 days it still shows its two dates.
test.each<Case>([
  [{ validStr: 'usable' }, { action: '可用', grey: grey(false, false, false) }],
  [{ validStr: 'notStart' }, { action: '未开始', grey: grey(true, true, true) }],
  [{ useType: 7 }, { scope: undefined, action: undefined, grey: grey(false, false, false) }],
  [{ day: 30, useStartTimeStr: '01-01', useEndTimeStr: '01-31' }, { validity: '01-01~01-31' }],
])('A coupon of the member with %j', (given, shown) => {
  expect(heldFace({ id: 1, ...given })).toMatchObject(shown)
})
