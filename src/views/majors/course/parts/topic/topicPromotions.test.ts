/*
 * Uses a fake clock to show that `haveOffersCome` waits for the slowest request.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { startPhone } from '@tests/unit/phone'
import { getCoupons } from '@/domain/shop/coupon/calls'
import { topicPromotions } from './topicPromotions'

vi.mock('@/domain/promotion/promotions')
vi.mock('@/domain/shop/coupon/calls')

afterEach(() => void vi.useRealTimers())

test('The offers have come once the last of them is answered', async () => {
  await startPhone()
  vi.useFakeTimers()
  // Coupons take 600 ms, while the other offers come from an automatic mock without delay. So the
  // coupons decide the moment: false after 599 ms, true one millisecond later.
  vi.mocked(getCoupons).mockReturnValue(
    new Promise((resolve) => setTimeout(() => resolve({} as never), 600)),
  )
  const offers = topicPromotions()
  void offers.loadPromotions()
  await vi.advanceTimersByTimeAsync(599)
  expect(offers.haveOffersCome.value).toBe(false)
  await vi.advanceTimersByTimeAsync(1)
  expect(offers.haveOffersCome.value).toBe(true)
})
