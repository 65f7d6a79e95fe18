/*
 * Leaves an order request without an answer and checks which listed order findOutOrder then takes
 * for its result. The mocked shop lists one unpaid row, which each case varies in its goods or its
 * sum.
 */
import { expect, test, vi } from 'vitest'
import { getOrderList } from '@/domain/shop/order/calls'
import type { OrderLine, OrderRow } from '@/domain/shop/order/types'
import { noAnswer } from '@/request/outcome/failure'
import { startPhone } from '@tests/unit/phone'
import { findOutOrder, orderDoubt } from './orderDoubt'

vi.mock('@/domain/shop/order/calls')

const lines = [
  { productId: 501, storeName: '文化衫', suk: '白,M', cartNum: 1 },
  { productId: 1102, storeName: '真题详解', suk: '', cartNum: '2' },
] as OrderLine[]

const order = { orderId: 'a', paid: false, payPrice: '157.00', createTime: '2027-01-01 09:00:00' }

test.each<[string, Partial<OrderRow>, string | undefined]>([
  ['these goods, in any order', { orderInfoList: lines.toReversed() }, 'a'],
  [
    'another size of them',
    { orderInfoList: [{ ...lines[0]!, suk: '白,L' }, lines[1]!] },
    undefined,
  ],
  ['another sum', { orderInfoList: lines, payPrice: '142.00' }, undefined],
])('After an order without an answer, an unpaid one with %s', async (_, own, found) => {
  await startPhone({ userInfo: { userId: 1 } })
  // Only the unpaid list, type 0, has the row. The paid lists stay empty, so createTime decides
  // nothing here.
  vi.mocked(getOrderList).mockImplementation(async ({ type }) => ({
    code: 200,
    data: { list: type === 0 ? [{ ...order, ...own } as OrderRow] : [] },
  }))
  // The sums are compared as numbers: '157.00' becomes 157 and fits, while '142.00' does not.
  const note = { payFee: 157, orderedAt: Date.now() }
  await orderDoubt(lines)
    .during(note, () => Promise.reject(noAnswer))
    .catch(() => {})
  expect((await findOutOrder(lines))?.orderId).toBe(found)
})
