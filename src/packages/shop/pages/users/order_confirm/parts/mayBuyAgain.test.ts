/*
 * Checks when mayBuyAgain warns about an earlier payment for the same goods, and when it refuses a
 * second one. Each test keeps an earlier ordering, marks its payment as doubtful, sets what the
 * shop answers and then tries to buy the same lines again.
 */
import { expect, test, vi } from 'vitest'
import type { OrderLine } from '@/domain/shop/order/types'
import { notePaidByPhone, paymentDoubt } from '@/domain/shop/payment/paymentDoubt'
import { noteCourses, noteOrder } from '@/domain/shop/payment/seenGoods'
import type { ProductSku } from '@/domain/shop/product/types'
import { modal, toast } from '@/platform/feedback'
import { startPhone } from '@tests/unit/phone'
import { answerWith } from '@tests/unit/service'
import { mayBuyAgain } from './mayBuyAgain'
import { goodsIn } from './orderDoubt'
import { keepOrdering } from './ordering'

vi.mock('@/platform/feedback')

const lines = [{ productId: 1102, storeName: '真题详解', cartNum: 1 }] as OrderLine[]
const hour = 3600_000
const gone = { code: 500, msg: '订单不存在' }

// The fourth column is the age of the order in hours. At 25 it is past the limit of 24 and is
// ignored. Without a number there is no placedAt, so the age counts from now and the order is
// still looked at.
test.each([
  ['was left at the vendor, and cancelled', { leftAt: 1 }, gone, 1, false],
  ['was left before the clock was set right', { leftAt: Date.now() + 3 * hour }, gone, 1, false],
  ['the shop has not heard of', { isPaidByPhone: true }, gone, 1, true],
  ['was just confirmed', {}, { code: 200, data: { orderId: 'a', paid: true } }, 1, true],
  ['is a day old', { isPaidByPhone: true }, gone, 25, false],
  ['of an older release is still in doubt', { isPaidByPhone: true }, gone, undefined, true],
  [
    'of an older release has arrived by now',
    {},
    { code: 200, data: { orderId: 'a', paid: true } },
    undefined,
    false,
  ],
])(
  'If an earlier payment %s, the buyer is warned or not',
  async (_, note, shop, hours, isWarned) => {
    await startPhone({ userInfo: { userId: 1 } })
    answerWith(({ path }) => (path.endsWith('/order/detail') ? shop : gone))
    const order = {
      orderNo: 'a',
      goods: goodsIn(lines),
      placedAt: hours && Date.now() - hours * hour,
    }
    keepOrdering('pre', { result: '/packages/shop/pages/order_pay_status/index', order })
    // Both this note and the ordering kept above are needed; mayBuyAgain skips an order that lacks
    // either.
    paymentDoubt('a').raise({ way: 'weixin', ...note })
    // False means that the buyer insists on buying. The result is therefore true in every row, and
    // only the number of dialogs tells the rows apart.
    vi.mocked(modal).mockReset().mockResolvedValue(false)
    expect(await mayBuyAgain(lines)).toBe(true)
    expect(vi.mocked(modal).mock.calls).toHaveLength(isWarned ? 1 : 0)
  },
)

test.each([
  ['nobody may insist on another one once the shop has it', true],
  ['who insists can pay the new order whenever they like', false],
])('After a payment for a course, %s', async (_, paid) => {
  await startPhone({ userInfo: { userId: 1 } })
  const sku = { productId: 1102, suk: '默认', relevanceCourseId: 11 } as ProductSku
  noteCourses({ productValue: { 默认: sku } })
  // The two rows get different order numbers, so a doubt noted in one does not apply to the
  // other's order.
  const orderId = `paid: ${paid}`
  noteOrder({ orderId, orderInfoList: lines })
  answerWith(({ path }) =>
    path.endsWith('/order/detail')
      ? { code: 200, data: { orderId, orderInfoList: lines, paid } }
      : gone,
  )
  const order = { orderNo: orderId, goods: goodsIn(lines), placedAt: Date.now() }
  keepOrdering('pre', { result: '/packages/shop/pages/order_pay_status/index', order })
  notePaidByPhone(orderId, 'weixin', '1')
  vi.mocked(modal).mockReset().mockResolvedValue(false)
  expect(await mayBuyAgain(lines)).toBe(!paid)
  const book = { productId: 1103, storeName: '考点速记' } as OrderLine
  vi.mocked(toast).mockReset()
  // A book without a course joins the order. With more than one line, the message has to name the
  // product that was paid for, which the last line checks.
  expect(await mayBuyAgain([book, ...lines])).toBe(!paid)
  if (paid) expect(toast).toHaveBeenCalledWith('真题详解：已付款，正在开通，请稍候')
})
