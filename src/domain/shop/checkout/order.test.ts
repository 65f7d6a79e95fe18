/*
 * Runs `getPreOrder` through the real `preOrderApi` and store, with the shop's answers, the
 * feedback and the navigation replaced. Each test checks what the buyer gets to see: a message, a
 * mask or the confirmation page. Pending purchases are remembered per page, so what `topPage`
 * returns decides whether two of them block each other.
 */
import { beforeEach, expect, onTestFinished, test, vi } from 'vitest'
import { hideLoadingMask, showLoadingMask, toast } from '@/platform/feedback'
import { startPhone } from '@tests/unit/phone'
import { until } from '@tests/unit/until'
import { navigateTo, topPage, type OpenPage } from '@/platform/pages'
import { useShopStore } from '@/store/shop'
import { noAnswer, refusal } from '@/request/outcome/failure'
import { $Order } from './order'
import { requestShop } from '@/request/shop/requestShop'

vi.mock('@/platform/feedback')
// `topPage` returns undefined unless a test sets it, so start and end of a purchase then count as
// the same page.
vi.mock('@/platform/pages', async (original) => ({
  ...(await original<object>()),
  navigateTo: vi.fn(),
  topPage: vi.fn(),
}))
vi.mock('@/request/shop/requestShop')

beforeEach(async () => {
  vi.resetAllMocks()
  await startPhone()
})

test.each([
  ['A refused purchase says why, and has the page loaded anew', refusal('库存不足'), 1],
  ['A lost one leaves the page as it is', noAnswer, 0],
])('%s', async (_, failure, loads) => {
  vi.mocked(requestShop.post).mockRejectedValue(failure)
  const reload = vi.fn()
  await $Order.getPreOrder('buyNow', [{ attrValueId: 1, productId: 2, productNum: 1 }], reload)
  expect(vi.mocked(toast).mock.lastCall?.[0]).toBe(failure.reason)
  expect(reload).toHaveBeenCalledTimes(loads)
  expect(navigateTo).not.toHaveBeenCalled()
})

const accepted = { code: 200, data: { preOrderNo: 'P7a' } }

// The mask waits 300 ms: an answer after 100 ms comes before it, one after 1000 ms does not.
test.each([
  [100, 0],
  [1000, 1],
])('A purchase that is answered after %i ms has %i masks', async (delay, masks) => {
  vi.useFakeTimers()
  // Restores the real timers even if an expectation fails, since later tests wait in real time.
  onTestFinished(() => void vi.useRealTimers())
  vi.mocked(requestShop.post).mockReturnValue(
    new Promise((resolve) => setTimeout(resolve, delay, accepted)),
  )
  void $Order.getPreOrder('buyNow', [])
  await vi.advanceTimersByTimeAsync(2000)
  expect(showLoadingMask).toHaveBeenCalledTimes(masks)
  expect(hideLoadingMask).toHaveBeenCalledTimes(masks)
})

test('A second tap makes no second purchase', async () => {
  vi.mocked(requestShop.post).mockResolvedValue(accepted)
  // The first call marks the page before it waits for anything, so the second returns at once.
  await Promise.all([$Order.getPreOrder('buyNow', []), $Order.getPreOrder('buyNow', [])])
  expect(requestShop.post).toHaveBeenCalledOnce()
  expect(navigateTo).toHaveBeenCalledExactlyOnceWith(
    '/packages/shop/pages/users/order_confirm/index?preOrderNo=P7a',
  )
})

// The product type stays in the store after a purchase, so each new one has to overwrite it.
test('A cart is not checked out as the video that the learner bought before it', async () => {
  vi.mocked(requestShop.post).mockResolvedValue(accepted)
  await $Order.getPreOrder('video', [])
  expect(useShopStore().productType).toBe('video')
  await $Order.getPreOrder('shoppingCart', [])
  expect(useShopStore().productType).toBe('normal')
})

test('The checkout does not open for a buyer who has left the page', async () => {
  vi.mocked(requestShop.post).mockResolvedValue(accepted)
  const purchase = $Order.getPreOrder('buyNow', [])
  // The purchase noted its page when it was called. Another page on top from here on means that
  // the buyer has left.
  vi.mocked(topPage).mockReturnValue({} as OpenPage)
  await purchase
  expect(navigateTo).not.toHaveBeenCalled()
})

// The first request never settles, so its page stays blocked. The second purchase starts from a
// different page object and gets through.
test('A purchase without an answer does not delay one on another page', async () => {
  vi.mocked(requestShop.post)
    .mockReturnValueOnce(new Promise(() => {}))
    .mockResolvedValue(accepted)
  for (const id of [1, 2]) {
    vi.mocked(topPage).mockReturnValue({ id } as unknown as OpenPage)
    void $Order.getPreOrder('buyNow', [])
  }
  await until(() => expect(navigateTo).toHaveBeenCalledOnce())
})
