import { afterEach, expect, test, vi } from 'vitest'
import { startPhone } from '@tests/unit/phone'
import { getCoupons } from '@/domain/shop/coupon/calls'
import { topicPromotions } from './topicPromotions'

vi.mock('@/domain/promotion/promotions')
vi.mock('@/domain/shop/coupon/calls')

afterEach(() => void vi.useRealTimers())

test.each([
  ['once the last of them is answered', 600, 600],
  ['after a second of a silent shop', 60_000, 1000],
])('The offers have taken their place %s', async (_, answered, placed) => {
  await startPhone()
  vi.useFakeTimers()
  vi.mocked(getCoupons).mockReturnValue(
    new Promise((resolve) => setTimeout(() => resolve({} as never), answered)),
  )
  const offers = topicPromotions()
  void offers.loadPromotions()
  await vi.advanceTimersByTimeAsync(placed - 1)
  expect(offers.arePlaced.value).toBe(false)
  await vi.advanceTimersByTimeAsync(1)
  expect(offers.arePlaced.value).toBe(true)
})
