import { expect, test, vi } from 'vitest'
import { effectScope } from 'vue'
import { onOpenPage } from '@tests/unit/openPage'
import { onNewDay } from './moments'

test('A covered page asks nothing at midnight, and once when it is back', async () => {
  vi.useFakeTimers({ now: new Date('2027-05-01T23:59:00+08:00') })
  const step = vi.fn()
  await onOpenPage(() => effectScope().run(() => onNewDay(step)))
  const { close } = await onOpenPage(() => {})
  await vi.advanceTimersByTimeAsync(3_600_000)
  expect(step).not.toHaveBeenCalled()
  await close()
  await vi.advanceTimersByTimeAsync(180_000)
  expect(step).toHaveBeenCalledOnce()
  vi.useRealTimers()
})
