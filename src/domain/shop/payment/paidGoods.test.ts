/*
 * Pins down how long goods that were just paid for stay closed to a second purchase. Usually an
 * order's goods are noted first, by `noteOrder` or by loading the order, and then `notePaidGoods`
 * gets the order number alone, so it depends on what was noted before. The questions `whyOpening`,
 * `whyCourseOpening` and `courseJustPaid` then give a reason to wait, or undefined.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { setStorage } from '@/platform/storage'
import { pause } from '@/util/pause'
import { startPhone } from '@tests/unit/phone'
import { answerWith } from '@tests/unit/service'
import type { OrderLine } from '../order/types'
import type { ProductSku } from '../product/types'
import { getOrderDetail } from '../order/calls'
import { getProductDetail } from '../product/calls'
import { freePaidGoods, notePaidGoods, whyCourseOpening, whyOpening } from './paidGoods'
import { courseJustPaid, learnGoods } from './payingTwice'
import { noteBegun } from './paymentDoubt'
import { noteBooks, noteCourses, noteOrder } from './seenGoods'

// Some tests move the clock or stop the timers, which would otherwise carry over into the next
// one.
afterEach(() => vi.useRealTimers())

const order = {
  orderId: 'a',
  orderInfoList: [{ productId: 501, suk: '精讲班' }] as OrderLine[],
}
/** The result of the payment may be opened again, too. */
async function showRefund() {
  // Loading the order with `refundStatus` 2 makes `getOrderDetail` forget its goods, and noting
  // the payment again must not bring them back.
  answerWith(() => ({ code: 200, data: { ...order, paid: true, refundStatus: 2 } }))
  await getOrderDetail('a')
  notePaidGoods('a')
}

function showFailedGroup() {
  freePaidGoods('a')
  notePaidGoods('a')
}

// A row holds its name, whether the course should wait, what happens after the payment, and the
// class that is asked about. Setting the clock back by a day puts the payment in the future, which
// must not prolong the wait.
test.each<[string, boolean, (() => unknown)?, string?]>([
  ['at once', true],
  ['for another class of its product', false, undefined, '冲刺班'],
  ['for another member', false, () => setStorage('userInfo', { userId: 2 })],
  ['after an hour', false, () => vi.setSystemTime(Date.now() + 61 * 60_000)],
  ['after its clock was set right', false, () => vi.setSystemTime(Date.now() - 24 * 60 * 60_000)],
  ['after a refund', false, showRefund],
  ['after its group has failed', false, showFailedGroup],
])('A paid course waits for the school %s: %s', async (_, waits, change, suk = '精讲班') => {
  await startPhone({ userInfo: { userId: 1 } })
  noteOrder(order)
  notePaidGoods('a')
  await change?.()
  // The id is a text here but a number in the order, and the two have to match.
  expect(Boolean(whyOpening({ productId: '501', suk }))).toBe(waits)
})

// The hours lie on either side of one day. A course bought alone is free again after 61 minutes,
// but a group needs time to fill.
test.each([
  [23, '已付款，正在开通，请稍候\n拼团的课程在成团后开通'],
  [25, undefined],
])('After %i hours, a course that was bought in a group waits or not', async (hours, reason) => {
  await startPhone({ userInfo: { userId: 1 } })
  noteOrder({ ...order, combinationId: 7205 })
  notePaidGoods('a')
  vi.setSystemTime(Date.now() + hours * 3600_000)
  expect(whyOpening({ productId: 501 })?.reason).toBe(reason)
})

test('A paid course is not sold through another product either', async () => {
  await startPhone({ userInfo: { userId: 1 } })
  const sku = { productId: 501, suk: '精讲班', relevanceCourseId: 11 } as ProductSku
  noteCourses({ productValue: { 精讲班: sku } })
  noteOrder(order)
  notePaidGoods('a')
  // Product 503 was never bought. Only course 11, which `noteCourses` has tied to the paid class
  // of product 501, links the two, so course 12 stays on sale.
  expect(
    [11, 12].map((courseId) => Boolean(whyOpening({ productId: 503, suk: '精讲班', courseId }))),
  ).toEqual([true, false])
  expect(await courseJustPaid(order.orderInfoList)).toBeTruthy()
})

test.each([
  ['Ordinary goods', 1102, null],
  ['A book that is a course to the shop', 1103, 1401],
])('%s can be bought again at once', async (_, productId, relevanceCourseId) => {
  await startPhone({ userInfo: { userId: 1 } })
  const sku = { productId, suk: '默认', relevanceCourseId } as ProductSku
  const book = { orderId: `${productId}`, orderInfoList: [{ productId }] }
  noteCourses({ productValue: { 默认: sku } })
  noteOrder(book)
  notePaidGoods(book.orderId)
  // The book becomes known only after its payment was noted, and even then it must lift the wait.
  noteBooks([{ courseId: 1401 }])
  expect(await courseJustPaid(book.orderInfoList)).toBeUndefined()
  expect(whyCourseOpening(productId, sku)).toBeUndefined()
})

test('Goods whose course is "0" do not keep others from sale', async () => {
  await startPhone({ userInfo: { userId: 1 } })
  const sku = (productId: number) => ({ productId, suk: '默认', relevanceCourseId: '0' })
  answerWith(() => ({ code: 200, data: { productValue: { 默认: sku(1102) } } }))
  const { data } = await getProductDetail(1102)
  // As a text, "0" is truthy and would pass for a course that all such goods share, so paying for
  // product 1102 would also block 1103.
  expect(data.productValue!.默认!.relevanceCourseId).toBeNull()
  noteOrder({ orderId: 'pens', orderInfoList: [{ productId: 1102, suk: '默认' }] })
  notePaidGoods('pens')
  // An activity brings its own SKUs.
  expect(whyCourseOpening(1103, sku(1103) as ProductSku)).toBeUndefined()
  expect(whyCourseOpening(1102, sku(1102) as ProductSku)).toBeUndefined()
})

test('A payment counts as recent on a phone whose clock is two hours fast', async () => {
  await startPhone({ userInfo: { userId: 1 } })
  noteOrder({ ...order, orderId: 'fast' })
  // The order was first seen unpaid, and that makes the payment recent, however old `payTime`
  // looks to the phone. The next test has the same time but no earlier sight of the order, so
  // nothing waits there.
  noteOrder({ ...order, orderId: 'fast', paid: true, payTime: '2026-01-01 09:00:00' })
  notePaidGoods('fast')
  expect(whyOpening({ productId: 501, suk: '精讲班' })).toBeDefined()
})

test('An order that was paid long ago does not wait when it is looked at', async () => {
  await startPhone({ userInfo: { userId: 1 } })
  noteOrder({ ...order, orderId: 'old', paid: true, payTime: '2026-01-01 09:00:00' })
  notePaidGoods('old')
  expect(whyOpening({ productId: 501, suk: '精讲班' })).toBeUndefined()
})

test('A payment from a list of orders counts even if the shop is silent afterwards', async () => {
  await startPhone({ userInfo: { userId: 1 } })
  answerWith(() => ({ code: 200, data: { ...order, orderId: 'listed', paid: false } }))
  // The goods have to be learnt before the payment, because no later answer from the shop is used
  // here.
  await learnGoods('listed')
  notePaidGoods('listed')
  expect(whyOpening({ productId: 501, suk: '精讲班' })).toBeDefined()
})

test.each([
  ['in time for a buyer who takes long to choose', 4000, { productId: 501, suk: '精讲班' }],
  ['too late, which holds up the payment for a few seconds only', 9000, undefined],
])('The shop shows an older order of a paid course %s', async (_, delay, found) => {
  await startPhone({ userInfo: { userId: 1 } })
  const sku = { productId: 501, suk: '精讲班', relevanceCourseId: 11 } as ProductSku
  noteCourses({ productValue: { 精讲班: sku } })
  noteOrder(order)
  notePaidGoods('a')
  vi.useFakeTimers()
  // Each row has its own order number, so nothing learnt in the first can answer for the second.
  const data = { ...order, orderId: `older ${delay}` }
  answerWith(() => pause(delay).then(() => ({ code: 200, data })))
  const goods = learnGoods(data.orderId)
  await vi.advanceTimersByTimeAsync(5000)
  // The check starts after 5 seconds. An answer that takes 4 is there by then, but one that takes
  // 9 is still missing when the test looks at 8.5, so the check must have given up by itself.
  const check = courseJustPaid(goods)
  await vi.advanceTimersByTimeAsync(3500)
  // If the check is still open, the race yields "waits", which matches neither row. This tells a
  // check that hangs from one that ended with undefined.
  expect(await Promise.race([check, 'waits'])).toEqual(found && expect.objectContaining(found))
})

test('A payment during which the phone ended the app is found before the course is paid again', async () => {
  // One minute after the `payTime` below, read as the shop's time at +08:00.
  vi.setSystemTime('2026-01-01T09:01:00+08:00')
  // The storage holds what an earlier run of the app left behind: a payment that was begun and
  // never settled. Neither `noteOrder` nor `notePaidGoods` is called in this test, so
  // `courseJustPaid` has to ask the shop about that order.
  await startPhone({
    userInfo: { userId: 1 },
    'doubt/1/begunPayments': { note: ['ended'] },
    'doubt/1/payment/ended': { note: { way: 'weixin' } },
  })
  const sku = { productId: 502, suk: '精讲班', relevanceCourseId: 12 }
  const paid = {
    orderId: 'ended',
    orderInfoList: [sku],
    paid: true,
    payTime: '2026-01-01 09:00:00',
  }
  answerWith(({ path }) => ({
    code: 200,
    data: path.endsWith('order/detail') ? paid : { productValue: { 精讲班: sku } },
  }))
  // Another payment was begun on a bad line and given up.
  noteBegun('given up')
  // The payment begun last must not hide the older one, which is the one that was paid.
  expect(await courseJustPaid(paid.orderInfoList)).toBeTruthy()
})
