/*
 * Checks when a page's outlines count as slow, by turning one wait on and off under faked timers.
 */
import { createApp, h, nextTick, ref } from 'vue'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { provideSlowOutlines, useWaiting } from './slowOutlines'

beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())

test('A wait counts as slow after five seconds, even if other outlines continue it', async () => {
  const waits = ref(false)
  let slow!: ReturnType<typeof provideSlowOutlines>
  // The wait is reported from a child, because a component cannot inject what it provides itself.
  const outlines = { setup: () => (useWaiting(() => waits.value, vi.fn()), () => null) }
  const app = createApp({ setup: () => ((slow = provideSlowOutlines()), () => h(outlines)) })
  app.mount(document.createElement('div'))
  const turn = async (isWaiting: boolean, milliseconds: number) => {
    waits.value = isWaiting
    await nextTick()
    vi.advanceTimersByTime(milliseconds)
    return slow.isSlow.value
  }

  expect(await turn(true, 3000)).toBe(false)
  expect(await turn(false, 100)).toBe(false)
  // The pause of 100 milliseconds is below the 200 allowed, so the count goes on: 3000 + 100 +
  // 1800 + 100 = 5000.
  expect(await turn(true, 1800)).toBe(false)
  expect(await turn(true, 100)).toBe(true)
  // After a longer pause, the five seconds start again.
  expect(await turn(false, 300)).toBe(false)
  // The pause of 300 ended the wait, so this one needs 4900 + 100 of its own.
  expect(await turn(true, 4900)).toBe(false)
  expect(await turn(true, 100)).toBe(true)
  app.unmount()
})
