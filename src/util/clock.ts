import { onScopeDispose, readonly, ref, watch } from 'vue'
import { serviceDay } from './dates'

const now = ref(0)
let watchers = 0
let ticking: ReturnType<typeof setInterval> | undefined

const tick = () => (now.value = Date.now())

/** The time in milliseconds, renewed every second. All countdowns of the app share it. */
export function useClock() {
  tick()
  if (watchers++ === 0) ticking = setInterval(tick, 1000)
  onScopeDispose(() => {
    if (--watchers === 0) clearInterval(ticking)
  })
  return readonly(now)
}

/** The phone's clock may be a little ahead of the services', which would then still say "not yet". */
const tries = [0, 1_000, 5_000, 60_000]

/** Takes a step when a moment comes under the eyes of whoever waits for it, and again soon after. */
export const onMoment = (moment: () => number, step: () => unknown) =>
  watch(useClock(), (now, before) => {
    const hasJustCome = (time: number) => before < time && time <= now
    if (tries.some((late) => hasJustCome(moment() + late))) step()
  })

/**
 * For who leaves a page open over midnight where the services stand: what it says of today is old. The
 * step comes again soon after, since a phone that is ahead of them was still told the old day.
 */
export function onNewDay(step: () => unknown) {
  const clock = useClock()
  for (const late of tries) watch(() => serviceDay(clock.value - late), step)
}
