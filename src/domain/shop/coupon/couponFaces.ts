import type { Id } from '@/store/types'
import type { ShopCoupon } from './calls'
import { isReceived } from './couponRules'

/** The texts of a `CouponCard`, and which of its parts are grey. Each page has its own rules. */
export interface CouponFace {
  money: Id
  minPrice?: Id
  scope?: string
  validity: string
  action?: string
  grey: { worth: boolean; scope: boolean; action: boolean }
}

const scopes: Record<number, string> = { 1: '通用', 2: '商品', 3: '品类' }
const states = { usable: '可用', unusable: '已用', overdue: '过期', notStart: '未开始' }

/** The number 0 shows nothing, but the text "0.00" shows 0. */
const asNumber = (amount?: Id) => (amount ? Number(amount) : '')
const allGrey = (isGrey: boolean) => ({ worth: isGrey, scope: isGrey, action: isGrey })

function validityOf({ day = 0, useStartTimeStr: from, useEndTimeStr: until }: ShopCoupon) {
  if (day > 0) return `领取后${day}天内可用`
  return from && until ? `${from} - ${until}` : ''
}

/** In the coupon centre. */
export const offerFace = (coupon: ShopCoupon): CouponFace => ({
  money: asNumber(coupon.money),
  minPrice: asNumber(coupon.minPrice),
  scope: scopes[coupon.useType ?? 2] ?? '商品',
  validity: validityOf(coupon),
  action: isReceived(coupon) ? '已领取' : '立即领取',
  grey: {
    worth: Boolean(Number(coupon.isUse)),
    scope: isReceived(coupon) || coupon.isUse == 2,
    action: isReceived(coupon),
  },
})

/** In the sheet of a product or a checkout. `open` is the button's text for an unused coupon. */
export const sheetFace = (coupon: ShopCoupon, open?: string): CouponFace => ({
  ...offerFace(coupon),
  money: Number(coupon.money) || '',
  minPrice: coupon.minPrice,
  action: coupon.isUse ? coupon.use_title || '已领取' : open || '立即领取',
  grey: allGrey(Boolean(coupon.isUse)),
})

/** Among the member's own. */
export function heldFace(coupon: ShopCoupon): CouponFace {
  const state = coupon.validStr && states[coupon.validStr]
  return {
    money: asNumber(coupon.money),
    minPrice: asNumber(coupon.minPrice),
    scope: scopes[coupon.useType ?? 0],
    validity: `${coupon.useStartTimeStr ?? ''}~${coupon.useEndTimeStr ?? ''}`,
    action: state,
    grey: allGrey(Boolean(state) && state !== states.usable),
  }
}
