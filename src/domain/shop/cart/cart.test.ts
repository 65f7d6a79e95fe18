/*
 * Tests the cart with the shop's calls, the checkout and the store replaced, so that each test
 * decides what the shop answers and when. By default the shop holds 25 lines of two pieces each,
 * served in pages. Changes of quantity stay unanswered until a test takes or refuses them, which
 * makes the order of requests visible.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { refusal } from '@/request/outcome/failure'
import { $Order } from '../checkout/order'
import { cartDel, changeCartNum, getCartCounts, getCartList, type CartLine } from './calls'
import { useCart } from './cart'
import { oneLess, totalOf } from './cartRules'

vi.mock('./calls')
vi.mock('../checkout/order')
vi.mock('@/platform/feedback')
/**
 * Hoisted because `vi.mock` runs before ordinary constants exist. The price test switches `vip` on
 * this shared object.
 */
const userInfo = vi.hoisted(() => ({ vip: true }))
vi.mock('@/store', () => ({ useRootStore: () => ({ isLogin: true, uid: 1, userInfo }) }))

const line = (id: number, more: Partial<CartLine> = {}) =>
  ({ id, price: '0.10', cartNum: '2', attrStatus: true, ...more }) as CartLine
const answer = <Data>(data: Data) => ({ code: 200, data })
/**
 * A timer fires only after the promise callbacks that are already queued, so the cart has gone as
 * far as it can without a new answer.
 */
const moment = () => new Promise((resolve) => setTimeout(resolve))

/**
 * The requests for a new quantity, in the order in which they were sent.
 */
let changes: { cartNum: number; take: () => void; refuse: () => void }[]

beforeEach(() => {
  vi.resetAllMocks()
  changes = []
  const lines = Array.from({ length: 25 }, (_, place) => line(place + 1))
  vi.mocked(getCartCounts).mockResolvedValue(answer({ count: '50' }))
  // Copies the lines, because the cart writes accepted quantities into those it receives.
  vi.mocked(getCartList).mockImplementation(async ({ page, limit }) =>
    answer({ list: structuredClone(lines.slice((page - 1) * limit, page * limit)) }),
  )
  vi.mocked(changeCartNum).mockImplementation(
    (_, cartNum) =>
      new Promise((resolve, reject) =>
        changes.push({
          cartNum,
          take: () => resolve(answer(null)),
          refuse: () => reject(refusal('库存不足')),
        }),
      ),
  )
})

async function loadedCart() {
  const cart = useCart(20)
  await cart.load()
  return { cart, first: cart.lines[0]! }
}

// With a level: 3 × 0.10 + 2 × 9.10 = 18.5, since a member price of 0.00 counts as none. Without:
// 3 × 0.10 + 2 × 10.00 = 20.3. The third line is left out of both.
test.each([
  ['at member prices for those who hold a level', true, 18.5],
  ['at the plain price for everyone else', false, 20.3],
])('the total is exact, without lines that must be chosen again, and %s', (_, vip, total) => {
  userInfo.vip = vip
  const lines = [
    line(1, { cartNum: '3', vipPrice: '0.00' }),
    line(2, { price: '10.00', vipPrice: '9.10' }),
    line(3, { attrStatus: false }),
  ]
  expect(totalOf(lines)).toBe(total)
})

// The result is the smaller of 3 - 1 and the stock. An unknown stock is replaced by the quantity
// itself, so it sets no limit: min(2, 3) = 2.
test.each([
  ['two of three', 3, 2],
  ['the last of three', 1, 1],
  ['an unknown number', undefined, 2],
])('"-" goes from three pieces down to what is left: %s', (_, stock, next) => {
  expect(oneLess(line(1, { stock }), 3)).toBe(next)
})

test('a line that has moved to the next page is neither counted nor ordered twice', async () => {
  const pages = [[line(1), line(2)], [line(2), line(3)], []]
  vi.mocked(getCartList).mockImplementation(async ({ page }) => answer({ list: pages[page - 1] }))
  const cart = useCart(2)
  await cart.load()
  await cart.order(cart.lines)
  const [, ordered] = vi.mocked($Order.getPreOrder).mock.lastCall!
  expect(ordered.map(({ shoppingCartId }) => shoppingCartId)).toEqual([1, 2, 3])
})

test('loads that overlap show every line once', async () => {
  const cart = useCart(20)
  await Promise.all([cart.load(), cart.load()])
  expect([cart.lines.length, cart.cartCount]).toEqual([25, 50])
})

// A count of 999 would allow 50 pages of 20. The pages bring 20 lines, 5 and none, and the empty
// one stops the loop.
test('many pieces of one product do not lead to requests for pages that cannot exist', async () => {
  vi.mocked(getCartCounts).mockResolvedValue(answer({ count: 999 }))
  await loadedCart()
  expect(getCartList).toHaveBeenCalledTimes(3)
})

// Only a failure of the first page rejects the whole load; a later one ends it with the lines
// collected so far.
test('the lines before a refused page stay', async () => {
  vi.mocked(getCartList)
    .mockResolvedValueOnce(answer({ list: [line(1)] }))
    .mockRejectedValueOnce(refusal('系统异常'))
  expect((await loadedCart()).cart.lines).toHaveLength(1)
})

test('changes of a line are sent one by one, and the order waits for the last', async () => {
  const { cart, first } = await loadedCart()
  void cart.setQuantity(first, 3)
  void cart.setQuantity(first, 4)
  void cart.order([first])
  await moment()
  // The page shows the 4 already, while only the request for 3 has gone out.
  expect([cart.quantityOf(first), changes.length]).toEqual([4, 1])

  changes[0]!.take()
  await moment()
  expect(changes.map(({ cartNum }) => cartNum)).toEqual([3, 4])
  // The accepted 3 is now in the line, but the pending 4 still takes precedence over it.
  expect(cart.quantityOf(first)).toBe(4)
  expect($Order.getPreOrder).not.toHaveBeenCalled()

  changes[1]!.take()
  await moment()
  const ordered = vi.mocked($Order.getPreOrder).mock.calls.map(([, lines]) => lines)
  expect(ordered).toEqual([[{ shoppingCartId: 1 }]])
})

test('a refused quantity returns to the last accepted one, and orders nothing', async () => {
  const { cart, first } = await loadedCart()
  void cart.setQuantity(first, 3)
  void cart.setQuantity(first, 4)
  void cart.order([first])
  await moment()
  changes[0]!.take()
  await moment()
  changes[1]!.refuse()
  await moment()
  // Nothing is pending any more, so the number comes from the line, into which the accepted 3 was
  // written.
  expect(cart.quantityOf(first)).toBe(3)
  expect($Order.getPreOrder).not.toHaveBeenCalled()
})

test('a line can be deleted while another deletion is pending, and each is sent once', async () => {
  const { cart } = await loadedCart()
  vi.mocked(cartDel).mockResolvedValue(answer(null))
  const [first, second] = cart.lines
  // The third call finds the first line already marked as leaving and sends nothing. The marks are
  // set before `remove` first waits, so calls in the same moment see them.
  await Promise.all([[first!], [second!], [first!]].map(cart.remove))
  expect(vi.mocked(cartDel).mock.calls).toEqual([[[1]], [[2]]])
})
