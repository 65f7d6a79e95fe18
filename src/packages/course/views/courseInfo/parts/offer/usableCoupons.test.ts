/*
 * Checks that an offered coupon counts as usable only if it is marked as received and the member's
 * own list holds a usable one on equal terms.
 */
import { expect, test } from 'vitest'
import type { ShopCoupon } from '@/domain/shop/coupon/calls'
import { usableOf } from './usableCoupons'

const offered = { id: 601, name: '新人立减券', money: '10.00', minPrice: '99.00', useType: 1 }
/**
 * The id and the number types differ from the offer on purpose: '10.00' and 10 both compare as 10.
 */
const own: ShopCoupon = { ...offered, id: 6001, money: 10, minPrice: 99, validStr: 'usable' }

test.each<[string, Partial<ShopCoupon>, ShopCoupon[], number]>([
  ['received', { isUse: true }, [own], 1],
  ['received and spent', { isUse: true }, [], 0],
  ['received, and not valid yet', { isUse: 1 }, [{ ...own, validStr: 'notStart' }], 0],
  ['spent, beside another one of its name', { isUse: 1 }, [{ ...own, money: 20 }], 0],
  ['not received', { isUse: 2 }, [own], 0],
])('A coupon on offer that is %s', (_, state, held, count) => {
  expect(usableOf([{ ...offered, ...state }], held)).toHaveLength(count)
})
