/*
 * Counts the reloads of `followStart` over three simulated minutes around a full hour. The start
 * times carry no zone, while the clock is set with +08:00, so the cases also rely on start times
 * being read as China time.
 */
import { expect, test, vi } from 'vitest'
import { effectScope } from 'vue'
import type { StoreSeckill } from '@/domain/promotion/seckill/calls'
import { onOpenPage } from '@tests/unit/openPage'
import { followStart } from './followStart'

const waiting = { seckillStatus: 1, startTime: '2027-05-01 10:00:00' }

// The last case has two moments, 10:00 and 10:01:30, hence more reloads.
test.each([
  ['a sale that waits for its start', waiting, 4],
  ['one that has begun', { ...waiting, seckillStatus: 2 }, 0],
  ['one that waits for its second day', { ...waiting, startTime: '2027-04-30 10:00:00' }, 4],
  ['one that starts between two hours', { ...waiting, startTime: '2027-05-01 10:01:30' }, 7],
])('From 9:59 to 10:02 %s reloads %3$d times', async (_, offer, loads) => {
  vi.useFakeTimers({ now: new Date('2027-05-01T09:59:00+08:00') })
  const load = vi.fn()
  const scope = effectScope()
  await onOpenPage(() => scope.run(() => followStart(() => offer as StoreSeckill, load)))
  await vi.advanceTimersByTimeAsync(180_000)
  scope.stop()
  vi.useRealTimers()
  expect(load).toHaveBeenCalledTimes(loads)
})
