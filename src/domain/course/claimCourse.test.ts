import { expect, test, vi } from 'vitest'
import { startPhone } from '@tests/unit/phone'
import { answerWith } from '@tests/unit/service'
import { toast } from '@/platform/feedback'
import { claimCourse } from './claimCourse'

vi.mock('@/platform/feedback')

async function claim(answer: object) {
  const store = await startPhone({ token: 'token', userInfo: { userId: 7 } })
  const calls = answerWith(() => answer)
  vi.mocked(toast).mockClear()
  return { store, calls, isClaimed: await claimCourse(12) }
}

test.each([
  [{ code: 200, data: { status: 1 } }, true, undefined],
  [{ code: 200, data: null }, true, undefined],
  [{ code: 200, data: { status: '' } }, true, undefined],
  [{ code: 200, data: { status: 0 } }, false, '领取失败！'],
  [{ code: 200, data: { status: '0' } }, false, '领取失败！'],
  [{ code: 500, msg: '该课程需要购买' }, false, '该课程需要购买'],
])('The answer %j means claimed: %s', async (answer, expected, said) => {
  expect((await claim(answer)).isClaimed).toBe(expected)
  expect(vi.mocked(toast).mock.lastCall?.[0]).toBe(said)
})
