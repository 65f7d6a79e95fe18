import { computed, reactive, watch } from 'vue'
import type { Chapter } from '@/domain/course/chapter'
import { useClock } from '@/util/clock'
import { readDate } from '@/util/dates'
import { timeParts } from '@/util/timeParts'

export type CountDown = ReturnType<typeof useLiveCountdown>

/** The time until a live begins, then until it ends. `atZero` is called once at each of the two. */
export function useLiveCountdown(live: () => Chapter | undefined, atZero: () => void) {
  const now = useClock()
  const target = computed(() =>
    [live()?.liveStartTime, live()?.liveEndTime]
      .map((text) => readDate(text)?.getTime() ?? 0)
      .find((moment) => moment > now.value),
  )
  // By the clock, not by a count: a phone that slept through the moment notices it on waking.
  watch(target, (_, former) => former && former <= now.value && atZero())

  const left = computed(() => timeParts(((target.value ?? 0) - now.value) / 1000))
  return reactive({
    days: computed(() => left.value.day),
    hours: computed(() => left.value.hour),
    minutes: computed(() => left.value.minute),
    seconds: computed(() => left.value.second),
  })
}
