import { computed, ref } from 'vue'
import { useClock } from '@/util/clock'

/**
 * Counts down the seconds that are `left` of the exam's `limit`. It depends on the clock, because a
 * phone stops timers in the background. `catchUp` reads the clock at once.
 */
export function useCountdown({ left, limit }: { left?: number; limit: number }) {
  const start = Date.now()
  /** The seconds by which the school has made the exam longer since. */
  const added = ref(0)
  const ticked = left === undefined ? ref(start) : useClock()
  const caughtUp = ref(start)

  const seconds = computed(() => {
    const passed = Math.floor((Math.max(ticked.value, caughtUp.value) - start) / 1000)
    return Math.max(0, (left ?? 0) + added.value - passed)
  })
  return {
    useSeconds: computed(() => limit + added.value - seconds.value),
    seconds,
    isTimeUp: computed(() => left !== undefined && seconds.value === 0),
    surplusTime: computed(() =>
      seconds.value > 60 ? `还剩${Math.floor(seconds.value / 60)}分钟` : `还剩${seconds.value}秒`,
    ),
    /** Counts on under a longer limit. */
    lengthen: (to: number) => void (added.value = Math.max(added.value, to - limit)),
    catchUp: () => void (caughtUp.value = Date.now()),
  }
}

export type Countdown = ReturnType<typeof useCountdown>
