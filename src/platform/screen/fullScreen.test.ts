/*
 * Checks that leaving wins over a full screen that the browser grants late, using a request that
 * stays pending until the test calls come.
 */
import { expect, test, vi } from 'vitest'
import { until } from '@tests/unit/until'
import { setFullScreen } from './fullScreen'

test('A full screen that starts after the learner has left it ends again, and the phone does not turn', async () => {
  let come = () => {}
  const lock = vi.fn()
  const exitFullscreen = vi.fn(async () => {})
  const asked = new Promise<void>((resolve) => (come = resolve))
  Object.assign(document, { exitFullscreen })
  Object.assign(document.documentElement, { requestFullscreen: () => asked })
  Object.assign(screen, { orientation: { lock } })

  setFullScreen(true)
  // Nothing fills the screen yet, so this call only clears isFilled, which the first call reads
  // once its request resolves.
  setFullScreen(false)
  Object.assign(document, { fullscreenElement: document.documentElement })
  come()
  await until(() => expect(exitFullscreen).toHaveBeenCalledOnce())
  expect(lock).not.toHaveBeenCalled()
})
