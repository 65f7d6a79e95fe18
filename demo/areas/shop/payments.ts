/*
 * Pays for orders and reports whether payment has arrived. Paying from the balance settles at
 * once, whereas WeChat and Alipay payments leave a callback with awaitPayment and wait for a
 * ticket posted to one of the two demo routes. Clients can then query the result, which depends
 * only on the order's payTime.
 */
import type { Context } from 'hono'
import type { PayRequest } from '../../../src/domain/shop/checkout/types'
import { forMember, ok, parametersOf } from '../../answers'
import { orderOf } from '../../data/shop/orders/book'
import { markPaid } from '../../data/shop/orders/progress'
import { awaitPayment, payConfigOf, paymentArrived, takesWechat } from '../../data/shop/payments'
import { moveFunds, paysWithCoins } from '../../data/shop/purse'
import { turnDown } from '../../data/shop/turnDown'
import { shopArea, visitorOf } from '../../shopAnswers'

const channels = { weixin: ['weixinAppIos', 'weixinAppAndroid'], alipay: ['appAliPay'] }

const payResult = forMember((context, member) =>
  orderOf(member, context.req.query('orderNo')).payTime
    ? ok(context, true)
    : turnDown('暂未查询到支付结果'),
)

/**
 * The ticket is whatever awaitPayment's reply is known by: WeChat sends it inside prepayid, Alipay
 * as the whole JSON body. An unknown one gets 400 both as HTTP status and in the body.
 */
const takeTicket = (context: Context, ticket: string) =>
  paymentArrived(ticket) ? ok(context) : context.json({ code: 400, msg: '没有这笔支付' }, 400)

export default shopArea({
  getPayConfig: (context) => ok(context, payConfigOf(visitorOf(context).orgId)),

  orderPay: forMember(async (context, member) => {
    const { orderNo, payType, payChannel } = await parametersOf<PayRequest>(context)
    const order = orderOf(member, orderNo)
    if (order.payTime) turnDown('订单已支付')
    if (payType === 'yue') {
      order.withCoins = paysWithCoins(context)
      // The price is passed as a negative amount, so 120 to pay moves -120. A falsy result refuses
      // the payment, and markPaid must not run before that is known.
      if (!moveFunds(member, order.withCoins, -order.price.toPay, '购买商品')) turnDown('余额不足')
      markPaid(order, payType)
      return ok(context, { orderNo, payType })
    }
    // A payment type without an entry in channels gives undefined here and is refused like a wrong
    // channel.
    if (!channels[payType]?.includes(payChannel)) turnDown('支付渠道不正确')
    if (payType === 'weixin' && !takesWechat(visitorOf(context).orgId)) turnDown('未开通微信支付')
    // Only the chosen type is recorded now; the order counts as paid when the callback below runs
    // markPaid.
    order.payType = payType
    return ok(
      context,
      awaitPayment(orderNo, payType, () => markPaid(order, payType)),
    )
  }),

  wechatQueryPayResult: payResult,
  alipayQueryPayResult: payResult,
})
  // The stand-in for the payment screens reports here, as the vendors do to a real shop.
  .post('/demo/payments/wxpay', async (context) =>
    takeTicket(context, (await context.req.json<{ prepayid: string }>()).prepayid),
  )
  .post('/demo/payments/alipay', async (context) => takeTicket(context, await context.req.json()))
