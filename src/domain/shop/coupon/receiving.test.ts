/*
 * Holds back the shop's answers so that several claims are under way at once, then releases them
 * together.
 */
import { expect, test, vi } from 'vitest'
import { setCouponReceive, type ShopCoupon } from './calls'
import { useReceiving } from './receiving'

vi.mock('./calls')
vi.mock('@/platform/feedback')

test('Two coupons that are tapped one after the other are both claimed, each once', async () => {
  const rows: ShopCoupon[] = [{ id: 1 }, { id: 2 }, { id: 3 }]
  const answers: (() => void)[] = []
  vi.mocked(setCouponReceive).mockImplementation(
    () => new Promise((resolve) => answers.push(() => resolve({ code: 200, data: null }))),
  )
  const receive = useReceiving(() => rows, vi.fn())
  // The third tap repeats coupon 1 while its claim is still open, so it sends nothing. Each tap
  // reaches the request before its first wait, so `answers` is already filled when the loop runs.
  const taps = [rows[0]!, rows[1]!, rows[0]!].map(receive)
  for (const answer of answers) answer()
  await Promise.all(taps)
  expect(vi.mocked(setCouponReceive).mock.calls).toEqual([[1], [2]])
  expect(rows.map(({ isUse }) => isUse)).toEqual([true, true, undefined])
})
