/*
 * Checks when a recharge counts as credited and how long it stays pending. The table calls
 * `hasArrived` directly, while the second test sends two payments through `payRecharge` and lets
 * `findOutRecharge` judge them before and after the clock moves.
 */
import { expect, onTestFinished, test, vi } from 'vitest'
import { noAnswer } from '@/request/outcome/failure'
import { startPhone } from '@tests/unit/phone'
import { answerWith } from '@tests/unit/service'
import { findOutRecharge, hasArrived, payRecharge, rechargeDoubt } from './recharging'

// With both totals known, only their growth counts: 700 - 600 covers 100 although the balance
// fell. Otherwise any change of balance counts, compared as numbers.
test.each([
  ['not credited yet', { recharge: '600.00', nowMoney: '128.00' }, false],
  ['credited, and spent already', { recharge: '700.00', nowMoney: '28.00' }, true],
  ['only something else has moved the balance', { recharge: '600.00', nowMoney: '134.50' }, false],
  ['a shop without a total has moved the balance', { nowMoney: '228.00' }, true],
  ['a shop without a total has not', { nowMoney: '128' }, false],
])('A recharge of 100 whose shop says afterwards: %s', (_, now, isThere) => {
  const before = { recharge: '600.00', nowMoney: '128.00' }
  expect(hasArrived({ price: '100', before, paidAt: 0 }, now)).toBe(isThere)
})

test('Of two recharges, one without news is awaited for a minute, and the paid one for longer', async () => {
  // Only the clock is faked, so real timers still run.
  vi.useFakeTimers({ toFake: ['Date'] })
  onTestFinished(() => void vi.useRealTimers())
  await startPhone({ userInfo: { userId: 1 } })
  const before = { recharge: '600.00' }
  answerWith(() => ({ code: 200, data: before }))
  await payRecharge(100, before, async () => {})
  await payRecharge(50, before, () => Promise.reject(noAnswer)).catch(() => {})

  await expect(findOutRecharge()).rejects.toMatchObject({ kind: 'refused' })
  expect(rechargeDoubt.note).toMatchObject({ price: 150 })
  // The unconfirmed 50 has now waited long enough and is dropped, which restores the earlier 100
  // from inside the 150.
  vi.setSystemTime(Date.now() + 61_000)
  await findOutRecharge()
  expect(rechargeDoubt.note).toMatchObject({ price: 100, isPaidByPhone: true })
})
