/*
 * Shows the coupons a visitor can pick up, lets a member receive one, and lists those the member
 * holds. Offers are filtered first and then shaped for the user, whereas held coupons are shaped
 * first because the filter needs the validStr that shownHeld adds.
 */
import { forMember, ok, parametersOf, refuse } from '../../answers'
import { isQuietSchool } from '../../data/shop/activities'
import {
  couponsOf,
  couponsOnOffer,
  holdsFor,
  receive,
  shownHeld,
  shownOffer,
} from '../../data/shop/coupons'
import { productWithId } from '../../data/shop/products'
import { listed, shopArea, shopPage, visitorOf } from '../../shopAnswers'

export default shopArea({
  getCoupons(context) {
    const { orgId, userId } = visitorOf(context)
    const { type, productId } = context.req.query()
    const product = productWithId(productId)
    // Each filter is skipped when its parameter is missing. A productId that finds no product,
    // however, leaves no coupons at all instead of the unfiltered list.
    const offered = (isQuietSchool(orgId) ? [] : couponsOnOffer)
      .filter(({ useType }) => !type || useType === Number(type))
      .filter((coupon) => !productId || (product && holdsFor(coupon, product)))
      .map((coupon) => shownOffer(coupon, userId))
    return ok(context, shopPage(context, offered))
  },

  setCouponReceive: forMember(async (context, { userId }) => {
    const { couponId } = await parametersOf(context)
    const refusal = receive(userId, Number(couponId))
    return refusal ? refuse(context, 500, refusal) : ok(context)
  }),

  getUserCoupons: forMember((context, { userId }) => {
    // Any other type, or none, selects the remainder: coupons whose validStr is neither 'usable'
    // nor 'notStart'.
    const wantsOpen = context.req.query('type') === 'usable'
    const coupons = couponsOf(userId)
      .map(shownHeld)
      .filter(({ validStr }) => ['usable', 'notStart'].includes(validStr) === wantsOpen)
    return listed(context, coupons)
  }),
})
