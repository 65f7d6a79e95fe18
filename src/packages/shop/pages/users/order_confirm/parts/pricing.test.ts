/*
 * Drives usePricing with a mocked shop whose answers the tests release by hand. The start helper
 * keeps the resolve and reject functions of the requests in the order they were sent, so a test
 * can answer the second before the first and then look at the shown price and at what confirm
 * returns.
 */
import { expect, onTestFinished, test, vi } from 'vitest'
import { postOrderComputed } from '@/domain/shop/checkout/calls'
import type { OrderChoices, OrderPrice } from '@/domain/shop/checkout/types'
import { refusal, type Failure } from '@/request/outcome/failure'
import { usePricing } from './pricing'

vi.mock('@/domain/shop/checkout/calls')
vi.mock('@/platform/feedback')

function start() {
  const choices = { couponId: 0 } as OrderChoices
  const calls: { answer: (payFee: string) => void; refuse: (failure: Failure) => void }[] = []
  vi.mocked(postOrderComputed).mockImplementation(
    () =>
      new Promise((resolve, refuse) => {
        const answer = (payFee: string) => resolve({ code: 200, data: { payFee } as OrderPrice })
        calls.push({ answer, refuse })
      }),
  )
  // Copies the choices, because ask turns them into text only after the answer, when the shared
  // object may have changed.
  const pricing = usePricing(() => ({ ...choices }))
  pricing.begin({ payFee: '100.00' } as OrderPrice)
  const choose = (couponId: number) => {
    choices.couponId = couponId
    return pricing.computedPrice()
  }
  return { pricing, calls, choose }
}

test('an outdated answer is dropped, and the latest price is not requested again', async () => {
  const { pricing, calls, choose } = start()
  const both = Promise.all([choose(1), choose(2)])
  // The second request is the latest, so 80.00 stays. The first then finds a higher counter and is
  // dropped.
  calls[1]!.answer('80.00')
  calls[0]!.answer('90.00')
  await both
  expect([pricing.price?.payFee, await pricing.confirm(), calls.length]).toEqual(['80.00', true, 2])
})

test('a sum that has shown for long is requested again', async () => {
  vi.useFakeTimers({ toFake: ['Date'] })
  onTestFinished(() => void vi.useRealTimers())
  const { pricing, calls, choose } = start()
  const chosen = choose(1)
  calls[0]!.answer('80.00')
  await chosen
  vi.setSystemTime(Date.now() + 61_000)
  // Not awaited yet: confirm sends its request before it first waits, so calls[1] exists on the
  // next line.
  const confirmed = pricing.confirm()
  calls[1]!.answer('100.00')
  expect([await confirmed, pricing.price?.payFee]).toEqual([false, '100.00'])
})

test.each([
  ['the same sum goes on', '100', true, '100'],
  ['another sum shows and waits', '90.00', false, '90.00'],
  ['a second refusal stops', undefined, false, '100.00'],
])('after a refused price, the order asks the shop again: %s', async (_, payFee, goesOn, shown) => {
  const { pricing, calls, choose } = start()
  const chosen = choose(1)
  calls[0]!.refuse(refusal('系统异常'))
  await chosen
  // The refusal left no valid answer, so confirm asks again and compares with the 100.00 from
  // begin. As numbers, '100' and '100.00' are equal.
  const confirmed = pricing.confirm()
  if (payFee) calls[1]!.answer(payFee)
  else calls[1]!.refuse(refusal('系统异常'))
  expect([await confirmed, pricing.price?.payFee]).toEqual([goesOn, shown])
})
