/*
 * Checks both ways of keeping the screen on: the browser's wake lock, asked for again after a
 * refusal, and the shell's switch, shared by all callers.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { keepScreenOn } from './keepScreenOn'

afterEach(() => vi.unstubAllGlobals())

test('a phone that refuses at first is asked again at the next tap, until the end', async () => {
  const release = vi.fn()
  const request = vi
    .fn()
    .mockRejectedValueOnce(new Error('Not shortly after a tap'))
    .mockResolvedValue({ release })
  vi.stubGlobal('navigator', { wakeLock: { request } })
  const end = keepScreenOn()
  // The refusal is handled in a microtask, and only then does a click listener exist.
  await Promise.resolve()
  await Promise.resolve()
  // That listener works once, so the second tap adds no third request.
  for (let tap = 0; tap < 2; tap++) document.body.click()
  expect(request).toHaveBeenCalledTimes(2)

  end()
  await vi.waitFor(() => expect(release).toHaveBeenCalledOnce())
  document.dispatchEvent(new Event('visibilitychange'))
  expect(request).toHaveBeenCalledTimes(2)
})

test('the shell keeps the phone awake until the last caller has finished', () => {
  const keepAwake = vi.fn()
  vi.stubGlobal('phonePlugins', { screen: { keepAwake } })
  const [first, second] = [keepScreenOn(), keepScreenOn()]
  // The count goes from 2 to 1, still above zero.
  first()
  expect(keepAwake).toHaveBeenLastCalledWith(true)
  second()
  expect(keepAwake).toHaveBeenLastCalledWith(false)
})
