/*
 * Runs the levels against a fake device plugin and fake timers, and compares the calls that reach
 * the device.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { effectScope } from 'vue'
import { useLevels } from './useLevels'

afterEach(() => {
  vi.useRealTimers()
  delete window.phonePlugins
})

async function onDevice(get: () => Promise<number>, leastVolume?: number) {
  vi.useFakeTimers()
  const set = vi.fn(async () => {})
  window.phonePlugins = { levels: { get, set } }
  const levels = effectScope().run(() => useLevels(leastVolume))!
  // Lets the first readings settle before a test changes anything.
  await vi.advanceTimersByTimeAsync(0)
  return { levels, calls: set.mock.calls }
}

// Changes come at 0, 5, 10 and 15 ms. The timer fires at 10 with 40, then at 20 with 0, which the
// least volume raises to 1.
test('The device gets only the latest of quick volume changes, and never less than its least', async () => {
  const { levels, calls } = await onDevice(async () => 0.8, 1)
  for (const percent of [60, 40, 20, 0]) {
    levels.set('Volume', percent)
    vi.advanceTimersByTime(5)
  }
  expect(calls).toEqual([
    ['Volume', 0.4],
    ['Volume', 0.01],
  ])
})

test('Levels that cannot be read count as half, and the screen is set so', async () => {
  const { levels, calls } = await onDevice(() => Promise.reject(new Error('denied')))
  expect(levels.values).toEqual({ Brightness: 50, Volume: 50 })
  expect(calls).toEqual([['Brightness', 0.5]])
})
