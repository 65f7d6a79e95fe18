/*
 * Checks with fake timers that `wechatCode` gives up ten seconds after the learner's return,
 * though the plugin's promise never settles.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { wechatCode } from './signIn'

afterEach(() => {
  delete window.phonePlugins
  vi.useRealTimers()
})

test('A learner who comes back from WeChat without an answer does not have to wait', async () => {
  vi.useFakeTimers()
  window.phonePlugins = { oauth: { wechatCode: () => new Promise(() => {}) } } as never
  const ended = vi.fn()
  void wechatCode().catch(ended)
  await vi.advanceTimersByTimeAsync(30_000)
  document.dispatchEvent(new Event('visibilitychange'))
  await vi.advanceTimersByTimeAsync(9000)
  // The 30 seconds before the event do not count: 39 have passed by now.
  expect(ended).not.toHaveBeenCalled()
  await vi.advanceTimersByTimeAsync(1000)
  expect(ended).toHaveBeenCalledOnce()
})
