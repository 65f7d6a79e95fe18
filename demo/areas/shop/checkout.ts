/*
 * Takes a buyer from chosen goods to a placed order. A pre-order is made first and known by its
 * number; loading it, listing its coupons, recomputing its price and creating the order all look
 * it up again for the same member. Loading and recomputing share one price calculation, while
 * recomputing and creating share one check of the buyer's choices. Prices are worked out from the
 * stored pre-order and those choices, not taken from an amount in the request.
 */
import type { Context } from 'hono'
import type {
  OrderChoices,
  OrderForm,
  PreOrderDetail,
  PreOrderType,
} from '../../../src/domain/shop/checkout/types'
import { forMember, ok, parametersOf } from '../../answers'
import { addressesOf } from '../../data/shop/addresses'
import { shownHeld } from '../../data/shop/coupons'
import { placeOrder } from '../../data/shop/orders/placing'
import { makePreOrder, preOrderOf, type PreOrder } from '../../data/shop/orders/preOrders'
import { priceOf, usableCoupons } from '../../data/shop/orders/pricing'
import { isVirtual, piecesIn } from '../../data/shop/orders/records'
import { activityIds, shownLine, shownPrice } from '../../data/shop/orders/views'
import { hasPointsAndPickup, payConfigOf } from '../../data/shop/payments'
import { fundsOf, paysWithCoins } from '../../data/shop/purse'
import { turnDown } from '../../data/shop/turnDown'
import { shopArea, visitorOf } from '../../shopAnswers'

/** A pre-order that has become an order costs what that order costs. */
function amounts(preOrder: PreOrder, choices?: OrderChoices) {
  const { order, member } = preOrder
  // Once an order exists, the choices are ignored and the member's points are shown as they stand,
  // with nothing taken off.
  if (order) return shownPrice(order.price, member.integral)
  const price = priceOf(preOrder, choices)
  // The second argument is what remains after this purchase: with 500 points held and 200 used by
  // the price, it is 300.
  return shownPrice(price, member.integral - price.points)
}

/**
 * Reads and checks the choices before either caller looks up a pre-order. The type parameter only
 * informs the compiler, which is why orderCreate still has to test payType itself.
 */
async function choicesIn<Choices extends OrderChoices>(context: Context) {
  const choices = await parametersOf<Choices>(context)
  // The comparison is strict, so the shipping type must be the number 1 or 2; the text '1' is
  // refused.
  if (![1, 2].includes(choices.shippingType)) turnDown('配送方式不正确')
  // Only using points or shipping type 2 depends on the school's setting. Type 1 without points
  // skips the lookup.
  const needsMore = choices.useIntegral || choices.shippingType === 2
  if (needsMore && !hasPointsAndPickup(visitorOf(context).orgId))
    turnDown('未开启积分抵扣和到店自提')
  return choices
}

export default shopArea({
  preOrderApi: forMember(async (context, member) => {
    type Asked = { preOrderType: PreOrderType; orderDetails?: PreOrderDetail[] }
    const { preOrderType, orderDetails } = await parametersOf<Asked>(context)
    return ok(context, { preOrderNo: makePreOrder(member, preOrderType, orderDetails) })
  }),

  loadPreOrderApi: forMember((context, member) => {
    const { orgId } = visitorOf(context)
    const preOrder = preOrderOf(member, context.req.query('preOrderNo'))
    // Three sources are merged here: the school's payment settings, the amounts without any
    // choices made yet, and the pre-order's lines. The addressId is 0 when the member has no
    // default address.
    return ok(context, {
      ...payConfigOf(orgId),
      storeSelfMention: String(hasPointsAndPickup(orgId) && !isVirtual(preOrder)),
      orderInfoVo: {
        ...amounts(preOrder),
        ...activityIds(preOrder),
        orderDetailList: preOrder.lines.map(shownLine),
        orderProNum: piecesIn(preOrder),
        addressId: addressesOf(member.userId).find(({ isDefault }) => isDefault)?.id ?? 0,
        userBalance: fundsOf(member, paysWithCoins(context)),
        userIntegral: member.integral,
      },
    })
  }),

  getCouponsOrderPrice: forMember((context, member) =>
    ok(context, usableCoupons(preOrderOf(member, context.req.query('preOrderNo'))).map(shownHeld)),
  ),

  postOrderComputed: forMember(async (context, member) => {
    const choices = await choicesIn(context)
    return ok(context, amounts(preOrderOf(member, choices.preOrderNo), choices))
  }),

  orderCreate: forMember(async (context, member) => {
    const form = await choicesIn<OrderForm>(context)
    // Refused before placeOrder runs, so an unknown payment type leaves no order behind.
    if (!['weixin', 'yue', 'alipay'].includes(form.payType)) turnDown('支付方式不正确')
    return ok(context, { orderNo: placeOrder(preOrderOf(member, form.preOrderNo), form).orderNo })
  }),
})
