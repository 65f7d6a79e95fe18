/*
 * Lets one roll call's punch-in go unanswered while the next one starts.
 */
import { expect, test, vi } from 'vitest'
import { inClass } from '@tests/unit/liveClass'
import type { Tell } from '../useDialogs'
import { usePunch } from './usePunch'

// Keeps the page-show hook from asking for a running roll call.
vi.mock('@/platform/pages', () => ({ onPageShow: vi.fn() }))

test('A punch-in that gets no answer leaves the question of the next roll call standing', async () => {
  const tell = vi.fn<Tell>()
  const { emit } = inClass(() => usePunch(tell))
  emit('start_punch', { punchId: 'k1' })
  const [, , confirm] = tell.mock.lastCall!
  confirm!()
  emit('stop_punch')
  emit('start_punch', { punchId: 'k2' })
  // When k1 fails, k2 is running, so no failure dialog follows.
  await vi.advanceTimersByTimeAsync(31_000)
  expect(tell.mock.calls.map(([, { title }]) => title)).toEqual([
    '开始打卡',
    '结束打卡',
    '开始打卡',
  ])
})
