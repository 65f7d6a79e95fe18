/*
 * Follows one promoter report from a failed request, through a change of member, to the refusal
 * that settles it.
 */
import { expect, test, vi } from 'vitest'
import { startPhone } from '@tests/unit/phone'
import { answerWith } from '@tests/unit/service'
import { until } from '@tests/unit/until'
import { toast } from '@/platform/feedback'
import { openStorage, setStorage } from '@/platform/storage'
import { sendAllOwed } from '@/request/owed'
import { useShopStore } from '@/store/shop'
import { reportPromoter } from './reportPromoter'

vi.mock('@/platform/feedback')

test('A promoter whose report got no answer is named again, for the same member only', async () => {
  await startPhone({ userInfo: { userId: 5 }, token: 't' })
  // A rejected fetch is not a refusal, so the report stays owed.
  let service = (): unknown => Promise.reject(new TypeError('Failed to fetch'))
  const calls = answerWith(() => service())
  useShopStore().spread = '7'
  reportPromoter()
  await until(() => expect(calls).toHaveLength(1))

  await openStorage()
  // The owed report keeps the 7 it was made with, and this 8 must not show up in it.
  useShopStore().spread = '8'
  service = () => ({ code: 500, msg: '推广人不存在' })
  setStorage('userInfo', { userId: 6 })
  await sendAllOwed()
  expect(calls).toHaveLength(1)
  setStorage('userInfo', { userId: 5 })
  // The owed rule turns the refusal into code 200, so the second call has nothing left to send.
  await sendAllOwed()
  await sendAllOwed()
  expect(calls.map(({ query }) => query.spreadPid)).toEqual(['7', '7'])
  expect(toast).not.toHaveBeenCalled()
})
