/*
 * Runs `login` against a faked token service and checks what the learner is told, which major the
 * request names and how a missing answer rejects.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { toast } from '@/platform/feedback'
import { startPhone } from '@tests/unit/phone'
import { answerWith } from '@tests/unit/service'
import { login } from './login'

vi.mock('@/platform/feedback')

beforeEach(async () => {
  vi.clearAllMocks()
  await startPhone()
})

// The 429 row brings neither token, message nor data, so it counts as a refusal and gets the
// fallback text although its code is not 500.
test.each([
  [{ code: 500, msg: '账号或密码不正确' }, '账号或密码不正确'],
  [{ code: 500, msg: '' }, '登录失败'],
  [{ code: 429 }, '登录失败'],
])('A sign-in answered with %o says %s', async (answer, message) => {
  answerWith(() => answer)
  expect(await login({})).toEqual(answer)
  expect(toast).toHaveBeenCalledExactlyOnceWith(message)
})

// In the last row `ownMajor` drops 11, because it equals the former major and no guest chose it.
// In the second row 21 is also the guest's choice, so it stays.
test.each([
  ['a first learner', { curMajorId: 11 }, '11'],
  ['a guest who has chosen', { curMajorId: 21, guestMajorId: 21, formerMajorId: 21 }, '21'],
  ['a member who follows another one', { curMajorId: 11, formerMajorId: 11 }, undefined],
])('The sign-in of %s names no major but their own', async (_, stored, majorId) => {
  await startPhone(stored)
  const calls = answerWith(() => ({ code: 500 }))
  await login({})
  expect(calls[0]!.query.majorId).toBe(majorId)
})

test('An error page in place of an answer is no answer', async () => {
  answerWith(() => new Response('<html>', { status: 502 }))
  await expect(login({})).rejects.toMatchObject({ isUnheard: true })
})
