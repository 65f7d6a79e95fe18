/*
 * Sets the module up on a signed-in phone with canned answers and checks its list of things to
 * sign after a good answer, after a failure, and after a sign-out in the middle of a request.
 */
import { expect, test } from 'vitest'
import { startPhone } from '@tests/unit/phone'
import { answerWith } from '@tests/unit/service'
import { meModule } from './meModule'

async function openTab() {
  const store = await startPhone({ userInfo: { userId: 57 }, token: 'a' })
  return { store, me: meModule.setup({} as never) }
}

test('what can still be signed counts, and nothing if it cannot be loaded', async () => {
  const { me } = await openTab()
  // One date has long passed and the other is far ahead, so the result does not depend on the day
  // of the run.
  const agreementList = [{ agreementEndTime: '2020-01-01' }, { agreementEndTime: '2999-01-01' }]
  answerWith(() => ({ code: 200, data: { contractList: [{ recordId: 9 }], agreementList } }))
  await me.getNotData()
  expect(me.notList.value).toEqual([
    { type: 1, agreementEndTime: '2999-01-01' },
    { type: 2, recordId: 9 },
  ])

  answerWith(() => ({ code: 500 }))
  await me.getNotData()
  expect(me.notList.value).toEqual([])
})

test('answers after a sign-out do not bring back anything of the member', async () => {
  const { store, me } = await openTab()
  // Signs out while the answer is being made, when the requests are already under way.
  answerWith(() => {
    store.clearUserInfo()
    return { code: 200, data: { userId: 57, contractList: [{}] } }
  })
  await Promise.all([me.getNotData(), me.renewMember()])
  expect([store.isLogin, me.notList.value]).toEqual([false, []])
})
