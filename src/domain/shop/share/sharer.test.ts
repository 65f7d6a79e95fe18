/*
 * Checks which sharer id reaches the shop when a shared link or a scanned code opens a product.
 * Each row first runs followShared, which must send nothing, and then bindToSharer.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { startPhone } from '@tests/unit/phone'
import { answerWith } from '@tests/unit/service'
import { toLogin } from '@/store/loginPage'
import { bindToSharer, followShared } from './sharer'

vi.mock('@/store/loginPage')
afterEach(() => void vi.useRealTimers())

// With an empty member id, the link's `spread` is not sent, but the sharer in a `scene` still is,
// because bindToScanned does not look at isLogin.
test.each([
  [{ id: '12', spread: '7' }, 5, ['7']],
  [{ id: '12', spread: '7' }, '', []],
  [{ id: '12', spread: '7', from: 'singlemessage', scene: '1' }, 5, ['7']],
  [{ scene: 'id=12&pid=7' }, '', ['7']],
  [{ scene: 'id%3D12%26pid%3D7', id: '3' }, 5, ['7']],
  [{ scene: 'id=12&spread=7' }, 5, ['7']],
  [{ scene: 'id=12' }, 5, []],
  [{ scene: 'id=12&pid=undefined' }, 5, []],
])('%o, opened by member "%s", binds %j and asks for no sign-in', async (query, userId, bound) => {
  await startPhone({ userInfo: { userId } })
  const calls = answerWith(() => ({ code: 401 }))
  vi.useFakeTimers()
  expect(followShared(query)).toBe('12')
  // Outlasts the binding delay of 2000 ms, so a call scheduled by followShared would show.
  await vi.advanceTimersByTimeAsync(3000)
  expect(calls).toEqual([])
  bindToSharer(query)
  await vi.advanceTimersByTimeAsync(3000)
  expect(calls.map((call) => call.query.spreadPid)).toEqual(bound)
  expect(toLogin).not.toHaveBeenCalled()
})
