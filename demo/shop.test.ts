/*
 * Plays members of the shop through its HTTP operations, from the cart and coupons to orders,
 * group buys, bargains, promoters and the lottery. `ask` acts for member 1002 unless told
 * otherwise and `asBuyer` for 1001, while `preOrder` builds the form that `orderCreate` and
 * `payFromBalance` need. Balances and points are also moved directly in the data modules, which
 * share their memory with the app. Such changes last from one test to the next, so a test may find
 * a balance that an earlier one has emptied.
 */
import { expect, onTestFinished, test, vi } from 'vitest'
import { operations, routeOf, type Operation } from '../src/request/shop/operations'
import { coursesOf } from './data/courses'
import { ownedBy } from './data/course/ownership'
import { invoiceRecordsOf } from './data/me/invoices'
import { memberNamed, smsCode } from './data/members'
import { openSession } from './data/sessions'
import { activities } from './data/shop/activities'
import { cartOf } from './data/shop/cart'
import { productWithId } from './data/shop/products'
import { moveBalance, movePoints } from './data/shop/wallet'
import { studied } from './data/studied'
import { school } from './school'

async function ask(operation: Operation, asked: Record<string, unknown> = {}, userId = 1002) {
  const { method, path } = routeOf(operation)
  // A GET carries `asked` in its query, where each value becomes text: `isValid: true` arrives as
  // `'true'`. A POST carries it as JSON and keeps the types.
  const query = method === 'get' ? new URLSearchParams(asked as Record<string, string>) : ''
  const answer = await school.request(`/api-shop/front/${path}?${query}`, {
    method,
    body: method === 'post' ? JSON.stringify(asked) : undefined,
    headers: {
      orgId: '697',
      authorization: `Bearer ${openSession(userId).token}`,
      'content-type': 'application/json',
    },
  })
  return answer.json()
}

test('No two operations share a path', () => {
  // Only the paths are compared, so not even a GET and a POST may share one.
  const paths = Object.keys(operations).map((name) => routeOf(name as Operation).path)
  expect(new Set(paths).size).toBe(paths.length)
})

test.each([11, 101001])('Every paid course of major %d has the SKU that sells it', (major) => {
  for (const { goodsId, courseId, salePrice, isFreeGet } of coursesOf(studied(major)!)) {
    if (isFreeGet) continue
    // A missing product or SKU leaves `sku` undefined, and the comparison of prices then fails
    // too.
    const sku = productWithId(goodsId)?.skus.find((one) => one.relevanceCourseId === courseId)
    expect(sku?.price).toBe(salePrice)
  }
})

test('Activities and cart lines name products that exist', () => {
  const named = [...activities, ...cartOf(1001)].map(({ productId }) => productId)
  // Collects the unknown ids instead of counting them, so that a failure names them.
  expect(named.filter((id) => !productWithId(id))).toEqual([])
})

test('The cart accepts a SKU while it is in stock, and never the id of a product', async () => {
  const add = (productAttrUnique: number, cartNum: number) =>
    ask('postCartAdd', { productId: 1109, productAttrUnique, cartNum })
  // 1109 is the product, 110901 one of its SKUs.
  expect((await add(1109, 1)).msg).toBe('商品规格不存在')
  expect((await add(110901, 2)).code).toBe(200)
  // Three pieces are in stock: 2 + 2 is refused, and 2 + 1 passes. The refused request must leave
  // the line alone, or the sum below would not be 3.
  expect((await add(110901, 2)).msg).toBe('商品库存不足')
  expect((await add(110901, 1)).code).toBe(200)
  const count = async (type: string) => (await ask('getCartCounts', { isValid: true, type })).data
  // `total` counts the lines of the cart, `sum` the pieces in them.
  expect([await count('total'), await count('sum')]).toEqual([{ count: 1 }, { count: 3 }])
})

test('A product only offers coupons that fit it, and members keep those that they receive', async () => {
  const { data } = await ask('getCoupons', { productId: 1101, type: 3 })
  // The lengths of arrays are compared too, so this product must offer exactly one coupon.
  expect(data).toMatchObject([{ name: '图书满减券', isUse: false }])
  await ask('setCouponReceive', { couponId: data[0].id })
  const own = await ask('getUserCoupons', { type: 'usable' })
  expect(own.data.list).toMatchObject([{ name: '图书满减券', validStr: 'usable' }])
})

test('Nobody can spend more than they have, and no cents get lost', () => {
  const member = memberNamed('xiaoman')!
  // One cent more than the 128.00 on the account, and more points than the member has. Neither
  // refusal may change anything.
  expect([moveBalance(member, -128.01, ''), movePoints(member, -861, '')]).toEqual([false, false])
  moveBalance(member, -127.9, '')
  // In plain floating point, 128 - 127.9 leaves slightly less than 0.1, and the last ten cents
  // would be refused. The array is filled from left to right, so `nowMoney` is read after the
  // payment.
  expect([moveBalance(member, -0.1, ''), member.nowMoney]).toEqual([true, '0.00'])
})

const asBuyer = (operation: Operation, asked?: Record<string, unknown>) =>
  ask(operation, asked, 1001)

async function preOrder(attrValueId: number, more = {}) {
  // The id of a SKU is that of its product with two more digits: 110401 belongs to 1104. `more`
  // comes last, so it can add an activity or change `productNum`.
  const detail = { attrValueId, productId: Math.floor(attrValueId / 100), productNum: 1, ...more }
  const { data } = await asBuyer('preOrderApi', { preOrderType: 'buyNow', orderDetails: [detail] })
  // A refused pre-order still returns a form, but without `preOrderNo`. Tests recognise the
  // refusal by that.
  return { ...data, addressId: 3001, shippingType: 1, payType: 'alipay', payChannel: 'appAliPay' }
}

test('A pre-order becomes only one order, and cancelling it gives back what it used up', async () => {
  // Reads all three values anew at each call, so the same function serves before the order, after
  // it and after the cancellation.
  const held = async () => ({
    stock: productWithId(1104)!.skus[0]!.stock,
    points: memberNamed('xiaoman')!.integral,
    coupons: (await asBuyer('getUserCoupons', { type: 'usable' })).data.total,
  })
  const before = await held()
  const form = { ...(await preOrder(110401)), couponId: 6001, useIntegral: true }
  const { data: made } = await asBuyer('orderCreate', form)
  // Sending the form again, as a double tap would, must return the first order. The stock below
  // falls by one only.
  expect((await asBuyer('orderCreate', form)).data).toEqual(made)
  expect(await held()).toEqual({ stock: before.stock - 1, points: 0, coupons: before.coupons - 1 })

  const { data: order } = await asBuyer('getOrderDetail', made)
  expect([order.proTotalPrice, order.couponPrice]).toEqual(['82.00', '15.00'])
  // This request comes from member 1002. An order of somebody else is answered like one that does
  // not exist, and stays open for its buyer to cancel.
  expect((await ask('orderCancel', { id: order.id })).msg).toBe('订单不存在')
  await asBuyer('orderCancel', { id: order.id })
  expect(await held()).toEqual(before)
})

function wait(seconds: number) {
  // Without fake timers, Vitest only replaces the date and real timers keep running. The date then
  // stands still until the next call, so several waits in one test add up. The real clock returns
  // when the test ends.
  vi.setSystemTime(Date.now() + seconds * 1000)
  onTestFinished(() => void vi.useRealTimers())
}

test('An order is complete once the vendor reports the payment, and the school follows', async () => {
  const isOwned = () => ownedBy(1001).some(({ courseId }) => courseId === 11502)
  const form = await preOrder(51150201, { seckillId: 7101 })
  const { data: made } = await asBuyer('orderCreate', form)
  const { data: payment } = await asBuyer('orderPay', { ...form, ...made })
  // Starting the payment is not enough: the order stays unpaid until the report below.
  expect([isOwned(), (await asBuyer('alipayQueryPayResult', made)).code]).toEqual([false, 500])

  const body = JSON.stringify(payment.alipayRequest)
  // Plays the part of the vendor. `/demo` is mounted before the checks of the school, so this
  // request needs neither a school nor a token.
  await school.request('/demo/payments/alipay', { method: 'POST', body })
  // The shop knows of the payment at once, but the course arrives later. Both halves are checked,
  // before and after the wait.
  expect([isOwned(), (await asBuyer('alipayQueryPayResult', made)).code]).toEqual([false, 200])
  wait(2)
  expect((await asBuyer('orderPay', { ...form, ...made })).msg).toBe('订单已支付')
  expect(isOwned()).toBe(true)
  expect(invoiceRecordsOf(1001)[0]).toMatchObject({ orderMoney: 199, applyStatus: 0 })

  const { data: order } = await asBuyer('getOrderDetail', made)
  expect(order).toMatchObject({ payPrice: '199.00', status: 3, deliveryType: 'fictitious' })
})

test('A group buy names the most pieces that the shop accepts in one order', async () => {
  const { data } = await ask('getCombinationDetail', { id: 7204 })
  const most = data.productValue['雾蓝'].quotaShow
  const order = (productNum: number) => preOrder(410101, { combinationId: 7204, productNum })
  // Both sides of the limit are tried: `most` pieces get a number, one more does not.
  expect((await order(most)).preOrderNo).toBeTruthy()
  expect((await order(most + 1)).preOrderNo).toBeUndefined()
})

async function payFromBalance(form: Record<string, unknown>) {
  const { data: made } = await asBuyer('orderCreate', form)
  await asBuyer('orderPay', { ...made, payType: 'yue' })
  // Returns a function instead of the order, because its status changes with time and callers read
  // it again after a wait.
  return async () => (await asBuyer('getOrderDetail', made)).data
}

test('Friends cut a bargain to its lowest price, and the member can buy it only once', async () => {
  const { data: started } = await asBuyer('postBargainStart', { bargainId: 7307 })
  const bargain = { bargainId: 7307, bargainUserId: started.storeBargainUserId }
  const standing = async () => (await asBuyer('getBargainUser', bargain)).data
  // The bargain has only begun, so its price cannot be used yet.
  expect((await preOrder(410301, bargain)).preOrderNo).toBeUndefined()

  wait(180)
  expect(await standing()).toMatchObject({ bargainStatus: 4, alreadyPrice: '60.00' })
  // An earlier test has spent this balance down to 0.00, and the order needs 39.00.
  moveBalance(memberNamed('xiaoman')!, 100, '')
  const order = await payFromBalance(await preOrder(410301, bargain))
  // With 60.00 cut off, 39.00 remain to be paid.
  expect(await order()).toMatchObject({ paid: true, proTotalPrice: '39.00' })
  expect((await standing()).bargainStatus).toBe(9)
  expect((await preOrder(410301, bargain)).preOrderNo).toBeUndefined()
})

test('The shop sends the goods once a group is full, and pays back a cancelled one', async () => {
  const member = memberNamed('xiaoman')!
  moveBalance(member, 300, '')
  const start = async () => payFromBalance(await preOrder(410101, { combinationId: 7204 }))
  const group = async (id: number) => (await asBuyer('getCombinationPink', { id })).data
  // Two groups are started. This one is left to fill up, the other is cancelled.
  const kept = await start()
  wait(1)
  const held = async () => ({
    money: member.nowMoney,
    points: member.integral,
    quota: (await asBuyer('getCombinationDetail', { id: 7204 })).data.storeCombination.quota,
  })
  // Measured after the first order is paid, so only the second one has to be undone completely:
  // money, points and quota.
  const before = await held()

  const cancelled = await start()
  wait(1)
  const { pinkId: id } = await cancelled()
  await asBuyer('postCombinationRemove', { id, cid: 7204 })
  expect([(await cancelled()).refundStatus, await held()]).toEqual([2, before])

  wait(61)
  // 63 seconds after its start the group still lacks people, so the paid order must not be sent
  // yet. Another 120 seconds fill it.
  expect((await kept()).status).toBe(0)
  wait(120)
  expect(await group((await kept()).pinkId)).toMatchObject({ pinkBool: 1, count: 0 })
  expect([(await kept()).status, (await group(id)).pinkBool]).toEqual([1, -1])
})

test.each([
  ['ownerUserId', '13700000001'],
  ['spreadPid', '13700000002'],
])('Anyone who signs up with %s appears among the people of the inviter', async (key, phone) => {
  const asked = { client_id: 'tavmo_app', grant_type: 'sms', phone, code: smsCode, [key]: '1003' }
  await school.request(`/auth/oauth/token?${new URLSearchParams(asked)}`, {
    headers: { orgId: '697' },
  })
  // The new member now names another inviter. The first one must stay, so 1004 still has nobody at
  // the end.
  await ask('spread', { spreadPid: 1004 }, memberNamed(phone)!.userId)
  const { data } = await ask('spreadPeople', { grade: 0 }, 1003)
  // The second row finds two people here and expects its own first, so the newest must lead the
  // list.
  expect(data.list[0].nickname).toBe(`学员${phone.slice(-4)}`)
  expect((await ask('spreadPeoCount', {}, 1004)).data.count).toBe(0)
})

test('The promoter who brought the buyer earns a tenth of a paid order', async () => {
  const promoter = memberNamed('xianxia')!
  await asBuyer('spread', { spreadPid: promoter.userId })
  moveBalance(memberNamed('xiaoman')!, 100, '充值')
  const order = await (await payFromBalance(await preOrder(110401)))()
  const { data } = await ask('getSpreadInfo', {}, promoter.userId)
  // A tenth of 82.00 is 8.20.
  expect([order.payPrice, data.commissionCount]).toEqual(['82.00', '8.20'])
})

test("A day's draws cost points, win every prize and then end", async () => {
  const member = memberNamed('wuhao')!
  movePoints(member, 500, '赠送')
  const draw = () => ask('startLottery', { id: 91 }, member.userId)
  const won = new Set()
  // The draws run one after another. Eight different ids in the set mean that no prize came twice.
  for (let count = 0; count < 8; count++) won.add((await draw()).data.id)
  // Eight draws at 20 points cost 160, and the prizes bring back 60 points and 2.00 in money. The
  // course among them is checked below.
  expect([won.size, member.integral, member.nowMoney]).toEqual([8, 500 - 160 + 60, '2.00'])
  expect(ownedBy(member.userId).map(({ courseId }) => courseId)).toEqual([11107])
  // 400 points are left, so it is the number of draws that ends the day, not the price.
  expect((await draw()).msg).toBe('抽奖次数不足')
})
