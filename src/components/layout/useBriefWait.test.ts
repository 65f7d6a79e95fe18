/*
 * Checks that a wait stops as soon as its reason goes, and that the next one has a full second
 * again.
 */
import { effectScope, nextTick, ref } from 'vue'
import { afterEach, expect, test, vi } from 'vitest'
import { useBriefWait } from './useBriefWait'

afterEach(() => void vi.useRealTimers())

test('A wait ends with what it is for, or after a second, each time', async () => {
  vi.useFakeTimers()
  const isMissing = ref(true)
  const isWaiting = effectScope(true).run(() => useBriefWait(() => isMissing.value))!
  const after = async (time: number) => {
    await vi.advanceTimersByTimeAsync(time)
    return isWaiting.value
  }

  expect(await after(600)).toBe(true)
  isMissing.value = false
  expect(isWaiting.value).toBe(false)

  // The watcher has to see false first. Otherwise it would notice no change, and the first timer
  // would end the second wait after 400 milliseconds.
  await nextTick()
  isMissing.value = true
  expect(await after(999)).toBe(true)
  expect(await after(1)).toBe(false)
  expect(await after(60_000)).toBe(false)
})
