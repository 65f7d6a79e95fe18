import { expect, test } from 'vitest'
import { setStorage } from '@/platform/storage'
import { startPhone } from '@tests/unit/phone'
import { answerWith } from '@tests/unit/service'
import { keepReceipt, sendKeptReceipts } from './receipts'

test('Only the member who has paid sends a receipt', async () => {
  await startPhone({ userInfo: { userId: 2 } })
  const calls = answerWith(() => ({ code: 200 }))
  keepReceipt({ appleRechargeId: 5, receipt: 'paid', userId: 1 })
  expect(await sendKeptReceipts(1)).toBe(false)
  expect(calls).toHaveLength(0)
  setStorage('userInfo', { userId: 1 })
  expect(await sendKeptReceipts(1)).toBe(true)
})
