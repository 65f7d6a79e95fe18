/*
 * Tests the account check against a fake store and a service whose answers are held back. Each
 * request leaves its resolver in `answers` under the account it asked for, and the test calls that
 * resolver when the answer should come. A test must therefore start a check before it takes an
 * answer from the map.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { ref } from 'vue'
import type { MemberOrganisation } from '@/store/api/member'
import { useAccountCheck } from './accountCheck'

/**
 * Hoisted, because `vi.mock` moves above the imports and its factory needs this object.
 */
const store = vi.hoisted(() => ({
  orgDeptId: 697,
  childOrgId: 'before' as unknown,
}))
vi.mock('@/store', () => ({ useRootStore: () => store }))

/** The service's answers, which a test releases when it wants. */
const answers = new Map<string, (organisations?: MemberOrganisation[]) => void>()
vi.mock('@/store/api/member', () => ({
  getOrgInfoByMemberAccount: ({ account }: { account: string }) =>
    new Promise((resolve) => {
      // An answer without data stands for a refusal, with the code 500.
      answers.set(account, (data) => resolve({ code: data ? 200 : 500, data }))
    }),
}))

beforeEach(() => answers.clear())

test('An answer for an account that is no longer in the field is ignored', async () => {
  const account = ref('first')
  const check = useAccountCheck(account)
  const ended = check.check()
  // The field changes while the request is still under way, so its answer must not set a branch.
  account.value = 'second'
  answers.get('first')!([{ deptId: 705 }])
  await ended
  expect(check.branch()).toBe('before')
})

test('A sign-in waits for a running check, and starts one if there has been none', async () => {
  const account = ref(' an account ')
  const check = useAccountCheck(account)
  const settled = check.upToDate()
  // The spaces are gone from the key, because the check asks for the cleaned account.
  answers.get('anaccount')!([{ deptId: 705 }, { deptId: 706 }])
  await settled
  expect(check.isShowSelect.value).toBe(true)
  answers.clear()
  await check.upToDate()
  // The map was emptied before, so an entry here would mean a second request.
  expect(answers.size).toBe(0)
})

test('A sign-in does not repeat a check that was refused', async () => {
  const check = useAccountCheck(ref('nobody'))
  const ended = check.check()
  answers.get('nobody')!()
  await ended
  answers.clear()
  await check.upToDate()
  expect(answers.size).toBe(0)
})

test('The branch chosen for one account does not hold for the next', async () => {
  const account = ref('first')
  const check = useAccountCheck(account)
  const answer = async (organisations: MemberOrganisation[]) => {
    const ended = check.check()
    answers.get(account.value)!(organisations)
    await ended
  }
  await answer([{ deptId: 697 }, { deptId: 705 }])
  check.choose(705)
  // The choice of 705 counts for the check at once, while the store keeps its old value.
  expect([check.branch(), store.childOrgId]).toEqual([705, 'before'])
  account.value = 'second'
  await answer([{ deptId: 697 }])
  // The second account has only the current school, 697, so the choice returns to 0 and the stored
  // branch applies again.
  expect([check.value.value, check.branch()]).toEqual([0, 'before'])
})

test('A sign-in does not wait long for a service without an answer, and uses the current school', async () => {
  vi.useFakeTimers()
  const check = useAccountCheck(ref('somebody'))
  const settled = check.upToDate()
  // Longer than the 1500 milliseconds that the check allows, so the wait ends without an answer.
  await vi.advanceTimersByTimeAsync(2000)
  await settled
  expect(check.branch()).toBe('before')
  vi.useRealTimers()
})
