import { hasInjectionContext, inject, watch } from 'vue'
import { useClock } from '@/util/clock'
import { serviceMidnight } from '@/util/dates'
import { pageKey } from './hooks'
import { isInSight } from './stack'

/** If the phone's clock is a little fast, the services would still say "not yet" at first. */
const tries = [0, 1_000, 5_000, 60_000]

/**
 * Takes a step when a moment comes, and again soon after, while the learner is looking at the page.
 * If another page or app covers it, the step waits until they return.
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

/** For pages left open over midnight in China: what they say about today is out of date. */
export function onNewDay(step: () => unknown) {
  const clock = useClock()
  onMoment(() => serviceMidnight(clock.value), step)
}
