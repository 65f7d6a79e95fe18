/*
 * Checks that an answer arriving late does not pull a learner back into the recovery. The mocked
 * service changes the form during a chosen request, before goToNext continues.
 */
import { expect, test } from 'vitest'
import { ref } from 'vue'
import { startPhone } from '@tests/unit/phone'
import { answerWith } from '@tests/unit/service'
import { forms } from './forms'
import { useRecovery } from './recovery'

test.each([
  ['while the account is looked up', 'getOrgInfoByMemberAccount', 0],
  ['while the code is on its way', 'sendCode', 1],
])('A learner who goes back %s stays where they went', async (_name, path, codes) => {
  await startPhone()
  const current = ref(forms.recoverPhone)
  const calls = answerWith((call) => {
    // In the first row this stops goToNext before any code is sent; in the second, one code goes
    // out but newPassword stays closed.
    if (call.path.endsWith(path)) current.value = forms.sms
    return { code: 200, data: [] }
  })
  const send = async () => (await fetch('http://school/sendCode', {})).ok
  const recovery = useRecovery(current, { send, isCounting: ref(false), times: ref(60) })
  recovery.setPassword.userName = '13800138000'
  await recovery.goToNext()
  expect(current.value).toBe(forms.sms)
  expect(calls.filter((call) => call.path.endsWith('sendCode'))).toHaveLength(codes)
})
