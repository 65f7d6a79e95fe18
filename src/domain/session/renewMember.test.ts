/*
 * Checks that a record asked for before a change cannot overwrite that change when it arrives
 * later.
 */
import { expect, test } from 'vitest'
import { startPhone } from '@tests/unit/phone'
import { answerWith } from '@tests/unit/service'
import { renewMember, showChange } from './renewMember'

test('A new phone number shows at once, and an older record does not undo it', async () => {
  const old = { userId: 1, phone: '13800138000' }
  const store = await startPhone({ userInfo: old })
  let answer = (_record: unknown) => {}
  answerWith(() => new Promise((resolve) => (answer = resolve)))
  const renewal = renewMember()
  // Each request replaces `answer`, and `showChange` calls `getUserInfo` too, so the resolver of
  // the first request is kept here.
  const answerLate = answer
  showChange({ phone: '13700002222' })
  expect(store.userInfo).toMatchObject({ userId: 1, phonenumber: '13700002222' })
  answerLate({ code: 200, data: old })
  await renewal
  expect(store.userInfo.phone).toBe('13700002222')
})
