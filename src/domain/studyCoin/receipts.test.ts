/*
 * Checks that a kept receipt waits for the member who has paid, and how long its coins count as
 * awaited. The receipts lie in storage, and the balance comes from the mocked answers.
 */
import { expect, onTestFinished, test, vi } from 'vitest'
import { setStorage } from '@/platform/storage'
import { startPhone } from '@tests/unit/phone'
import { answerWith } from '@tests/unit/service'
import { areCoinsAwaited, loadCoins } from './coinAccount'
import { keepReceipt, sendKeptReceipts } from './receipts'

test('Only the member who has paid sends a receipt', async () => {
  await startPhone({ userInfo: { userId: 2 } })
  const calls = answerWith(() => ({ code: 200 }))
  keepReceipt({ appleRechargeId: 5, receipt: 'paid', userId: 1 })
  expect(await sendKeptReceipts(1)).toBe(false)
  expect(calls).toHaveLength(0)
  // Makes the payer the current member again, so the same kept receipt now goes out.
  setStorage('userInfo', { userId: 1 })
  expect(await sendKeptReceipts(1)).toBe(true)
})

test('Coins that have come are not awaited again once they are spent', async () => {
  await startPhone({ userInfo: { userId: 1 } })
  vi.useFakeTimers()
  onTestFinished(() => void vi.useRealTimers())
  let studyCoin = 10
  answerWith(() => ({ code: 200, data: { studyCoin } }))
  keepReceipt({ appleRechargeId: 6, receipt: 'paid', userId: 1 })
  await sendKeptReceipts(1)
  const awaited = [areCoinsAwaited()]
  // The receipt was sent at a balance of 10. Seeing 60 settles the wait, so the return to 10
  // cannot revive it. Ten seconds are far below the five-minute limit, so age plays no part.
  for (const balance of [60, 10]) {
    studyCoin = balance
    await loadCoins()
    await vi.advanceTimersByTimeAsync(5000)
    awaited.push(areCoinsAwaited())
  }
  expect(awaited).toEqual([true, false, false])
})
