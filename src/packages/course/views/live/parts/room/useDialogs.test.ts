/*
 * Checks that tell opens nothing once its effect scope has stopped: the second call finds the
 * scope inactive and returns, so lastingModal has only seen the first text.
 */
import { expect, test, vi } from 'vitest'
import { effectScope } from 'vue'
import { lastingModal } from '@/platform/feedback'
import { useDialogs } from './useDialogs'

vi.mock('@/platform/feedback', () => ({ lastingModal: vi.fn(async () => false) }))

test('A punch-in that fails after the learner has left the class opens no dialog', () => {
  const scope = effectScope()
  const { tell } = scope.run(useDialogs)!
  tell('punch-in', { content: '老师发起了打卡' })
  scope.stop()
  tell('punch-in', { content: '打卡没有成功' })
  expect(vi.mocked(lastingModal).mock.calls.map(([{ content }]) => content)).toEqual([
    '老师发起了打卡',
  ])
})
