import { hasInjectionContext, inject, watch } from 'vue'
import { useClock } from '@/util/clock'
import { serviceMidnight } from '@/util/dates'
import { pageKey } from './hooks'
import { isInSight } from './stack'

/** The phone's clock may be a little ahead of the services', which would then still say "not yet". */
const tries = [0, 1_000, 5_000, 60_000]

/**
 * Takes a step when a moment comes under the eyes of whoever waits for it, and again soon after. Behind
 * another page or app nobody does: there the step waits for their return.
 */
export function onMoment(moment: () => number, step: () => unknown) {
  const page = hasInjectionContext() ? inject(pageKey, undefined) : undefined
  const clock = useClock()
  let seen = clock.value

  watch(clock, (now) => {
    if (page && !isInSight(page)) return
    const before = seen
    seen = now
    const hasJustCome = (time: number) => before < time && time <= now
    if (tries.some((late) => hasJustCome(moment() + late))) step()
  })
}

/** For who leaves a page open over midnight where the services stand: what it says of today is old. */
export function onNewDay(step: () => unknown) {
  const clock = useClock()
  onMoment(() => serviceMidnight(clock.value), step)
}
