/*
 * Runs onNewDay under a fake clock through a midnight that the page spends out of sight.
 */
import { expect, test, vi } from 'vitest'
import { effectScope } from 'vue'
import { onOpenPage } from '@tests/unit/openPage'
import { onNewDay } from './moments'
import { setForeground } from './stack'

async function goToBackground() {
  setForeground(false)
  return () => setForeground(true)
}

test.each([
  ['covered page', async () => (await onOpenPage(() => {})).close],
  ['page in the background', goToBackground],
])('A %s asks nothing at midnight, and once when it is back', async (_name, leave) => {
  // The clock must be fake before onNewDay reads its starting time, one minute before midnight in
  // China.
  vi.useFakeTimers({ now: new Date('2027-05-01T23:59:00+08:00') })
  const scope = effectScope()
  const step = vi.fn()
  await onOpenPage(() => scope.run(() => onNewDay(step)))
  const comeBack = await leave()
  await vi.advanceTimersByTimeAsync(3_600_000)
  expect(step).not.toHaveBeenCalled()
  await comeBack()
  // The first tick in sight spans midnight and its three later tries together, so they cause one
  // step.
  await vi.advanceTimersByTimeAsync(180_000)
  expect(step).toHaveBeenCalledOnce()
  scope.stop()
  vi.useRealTimers()
})
