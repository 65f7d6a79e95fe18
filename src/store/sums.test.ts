/*
 * Checks that the moments from `momentOfAsking` decide which answer counts, separately for each
 * sum and for the record as a whole.
 */
import { expect, test } from 'vitest'
import { startPhone } from '@tests/unit/phone'
import { momentOfAsking } from './sums'

const old = { userId: 1, nickname: 'old', integral: 860, nowMoney: '128.00' }

test('A late record does not overwrite newer changes', async () => {
  const store = await startPhone({ userInfo: old })
  const [early, late] = [momentOfAsking(), momentOfAsking()]
  store.takeSums({ integral: 875 })
  // If `early` is 1 and `late` 2, `takeSums` has marked `integral` with 3. So 875 stays, while
  // `nowMoney` is taken.
  store.setUserInfo({ ...old, nickname: 'new', nowMoney: '50.00' }, late)
  store.setUserInfo(old, early)
  expect(store.userInfo).toMatchObject({ nickname: 'new', integral: 875, nowMoney: '50.00' })

  store.setUserInfo({ ...old, integral: 870 }, momentOfAsking())
  expect(store.userInfo.integral).toBe(870)
  // Another member's sums do not depend on it.
  store.takeSums({ integral: 1 })
  // For another member, `setUserInfo` does not pass `early` on to `withoutOldSums`.
  store.setUserInfo({ userId: 2, integral: 5 }, early)
  expect(store.userInfo).toMatchObject({ userId: 2, integral: 5 })
})

test('A late sum of a member who has signed out does not get into the next one’s record', async () => {
  const store = await startPhone({ userInfo: old })
  store.clearUserInfo()
  store.takeSums({ nowMoney: '128.00' })
  store.setUserInfo({ userId: 2 })
  expect(store.userInfo.nowMoney).toBeUndefined()
})
