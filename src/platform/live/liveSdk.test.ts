/*
 * Checks that two visits to a room share one registration with the plug-in.
 */
import { expect, test, vi } from 'vitest'
import { effectScope } from 'vue'
import { inClass } from '@tests/unit/liveClass'
import { useLiveEvents } from './liveSdk'

test('The plug-in gets one handler for all visits to a room, and a page that was left hears nothing', () => {
  const [first, second] = [vi.fn(), vi.fn()]
  const { emit, leave, handlers } = inClass(() => useLiveEvents({ ban_chat: first }))
  leave()
  effectScope().run(() => useLiveEvents({ ban_chat: second }))
  // Broken JSON reaches no listener, so `second` hears only the complete record that follows.
  emit('ban_chat', '{"mode":')
  emit('ban_chat', '{"mode":"1"}')
  expect(handlers).toHaveLength(1)
  expect(first).not.toHaveBeenCalled()
  expect(second.mock.calls).toEqual([[{ mode: '1' }]])
})
