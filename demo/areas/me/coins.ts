import { Hono } from 'hono'
import { forMember, formOf, ok, pageIn, refuse } from '../../answers'
import { later } from '../../later'
import { coinProducts, coinsOf, moveCoins, movementsOf } from '../../data/me/coins'

const coins = '/api-pro/school/member/appleProduct'

/** A record's id is its position, counted from 1. It gets a receipt when its coins are credited. */
const records: { userId: number; productid: string; coin: number; receipt?: string }[] = []
/** Purchases that were paid in the phone's store but not credited yet, by receipt. */
const paidProducts = new Map<string, string>()

export default new Hono()
  .get(`${coins}/list`, (context) => {
    const { isDefault, money } = context.req.query()
    const rows = coinProducts.filter((product) =>
      money ? product.money === Number(money) : !isDefault || product.isDefault,
    )
    return context.json({ code: 200, total: rows.length, rows })
  })
  .get(
    `${coins}/account`,
    forMember((context, { userId }) => ok(context, { studyCoin: coinsOf(userId) })),
  )
  .post(
    `${coins}/flowDetails`,
    forMember(async (context, { userId }) => {
      const all = movementsOf(userId)
      const rows = pageIn(all, await formOf(context))
      return context.json({ code: 200, total: all.length, rows })
    }),
  )
  .post(
    `${coins}/appleRecharge`,
    forMember(async (context, { userId }) => {
      const id = Number((await formOf(context)).appleProductId)
      const product = coinProducts.find(({ appleProductId }) => appleProductId === id)
      if (!product) return refuse(context, 500, '充值商品不存在')
      return ok(context, { appleRechargeId: records.push({ userId, ...product }) })
    }),
  )
  .post(
    `${coins}/appleReceipt`,
    forMember(async (context, { userId }) => {
      const { appleRechargeId, receipt = '' } = await formOf(context)
      const record = records[Number(appleRechargeId) - 1]
      if (record?.userId !== userId) return refuse(context, 500, '充值记录不存在')
      // The app sends a receipt again if it has missed the first answer.
      if (record.receipt === receipt) return ok(context)
      if (record.receipt || paidProducts.get(receipt) !== record.productid)
        return refuse(context, 500, '支付凭证无效')
      paidProducts.delete(receipt)
      record.receipt = receipt
      later(1, () => moveCoins(userId, '学币充值', record.coin))
      return ok(context)
    }),
  )
  // The stand-in for the phone's store reports payments here. A real school would ask the store.
  .post('/demo/payments/appleiap', async (context) => {
    const { productid } = await context.req.json<{ productid: string }>()
    const transactionReceipt = crypto.randomUUID()
    paidProducts.set(transactionReceipt, productid)
    return ok(context, { transactionReceipt })
  })
