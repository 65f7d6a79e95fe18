/*
 * Answers the wallet requests: balance totals, the bill list, recharging and moving commission
 * into the balance. Money changes only through `moveBalance` and `moveCommission`, and the totals
 * and bills are worked out from the balance movements. The checks do not return after `turnDown`,
 * so they count on it to end the request.
 */
import type { Context } from 'hono'
import { forMember, ok, parametersOf } from '../../answers'
import type { Member } from '../../data/members'
import { awaitPayment, takesWechat } from '../../data/shop/payments'
import { offersRecharge, quotas, rechargeAttention, recharged } from '../../data/shop/recharging'
import { yuan } from '../../data/shop/records'
import { turnDown } from '../../data/shop/turnDown'
import { moveBalance, moveCommission, movementsOf, sumOf } from '../../data/shop/wallet'
import { writeWalletPast } from '../../data/shop/walletPast'
import { groupedPage, shopArea, visitorOf } from '../../shopAnswers'

// Runs once, when the module loads, before a handler can read the movements.
writeWalletPast()

/** The shop credits nothing before the vendor has reported the payment. */
const rechargeBy = (payType: 'weixin' | 'alipay') =>
  forMember(async (context: Context, member: Member) => {
    const { orgId } = visitorOf(context)
    const asked = await parametersOf(context)
    const price = Number(asked.price)
    const quota = quotas.find(({ id }) => id === Number(asked.rechar_id))
    if (!offersRecharge(orgId)) turnDown('未开通余额充值')
    if (payType === 'weixin' && !takesWechat(orgId)) turnDown('未开通微信支付')
    // With a quota id the price must equal that quota's price, and an unknown id fails. Without
    // one, 1 to 50000 is accepted, both ends included; a price that is not a number fails either
    // way.
    const isRight = Number(asked.rechar_id) ? quota?.price === price : price >= 1 && price <= 50000
    if (!isRight) turnDown('充值金额不正确')

    // The gift is a movement of its own with another title. A quota of 100 with 10 given adds 110
    // to the balance, but only 100 to the recharge total.
    const payment = awaitPayment(`cz${Date.now()}`, payType, () => {
      moveBalance(member, price, recharged)
      if (quota?.giveMoney) moveBalance(member, quota.giveMoney, '充值赠送')
    })
    return ok(context, payment)
  })

export default shopArea({
  getuserDalance: forMember((context, member) => {
    const bills = movementsOf(member, 'balance')
    return ok(context, {
      nowMoney: member.nowMoney,
      recharge: yuan(sumOf(bills.filter(({ title }) => title === recharged))),
      orderStatusSum: yuan(-sumOf(bills.filter(({ amount }) => amount < 0))),
    })
  }),

  getBillList: forMember((context, member) => {
    const type = context.req.query('type')
    const bills = movementsOf(member, 'balance')
      .filter(({ amount }) => type === 'all' || amount > 0 === (type === 'income'))
      .map(({ title, createTime, amount }) => ({
        title,
        add_time: createTime,
        pm: amount > 0,
        number: yuan(Math.abs(amount)),
      }))
    const days = groupedPage(context, bills, ({ add_time }) => add_time.slice(0, 10))
    return ok(context, { list: days.map(([date, list]) => ({ date, list })) })
  }),

  getRechargeApi: forMember((context) => {
    const offered = offersRecharge(visitorOf(context).orgId) ? quotas : []
    return ok(context, { rechargeQuota: offered, rechargeAttention })
  }),

  appWechat: rechargeBy('weixin'),
  alipayFull: rechargeBy('alipay'),

  transferIn: forMember(async (context, member) => {
    const price = Number((await parametersOf(context)).price)
    if (!(price > 0)) turnDown('转入金额必须大于0')
    // Formatting and reading back must not change the price: 1.5 survives, 1.234 does not.
    if (Number(yuan(price)) !== price) turnDown('转入金额最多两位小数')
    // The commission is taken first, so a member with too little gets nothing added to the
    // balance.
    if (!moveCommission(member, -price, '佣金转入余额')) turnDown('可用佣金不足')
    moveBalance(member, price, '佣金转入余额')
    return ok(context)
  }),
})
