/*
 * Checks that stored exam rules are only read back for the member who stored them.
 */
import { expect, test } from 'vitest'
import { startPhone } from '@tests/unit/phone'
import { keepExamConfig, readExamConfig } from './examConfig'

test('The next member does not continue the previous one’s attempt', async () => {
  const store = await startPhone({ userInfo: { userId: 1 } })
  keepExamConfig({ timingId: 7, answerId: 70 })
  // This overwrites the rules of the exam opened last, so exam 7 can now only come from its own
  // key.
  keepExamConfig({ timingId: 8, answerId: 80 })
  store.setUserInfo({ userId: 2 })
  expect([7, 8].map((exam) => readExamConfig(exam).answerId)).toEqual([null, null])
  store.setUserInfo({ userId: 1 })
  expect([7, 8].map((exam) => readExamConfig(exam).answerId)).toEqual([70, 80])
})
