import { computed, ref } from 'vue'
import { useClock } from '@/util/clock'

/**
 * Counts `examTime` seconds down. It goes by the clock, since a phone stops timers in the
 * background: `catchUp` reads that at once.
 */
export function useCountdown(examTime?: number) {
  const start = Date.now()
  const ticked = examTime === undefined ? ref(start) : useClock()
  const caughtUp = ref(start)
  const limit = Math.max(0, examTime ?? 0)

  const useSeconds = computed(() =>
    Math.min(limit, Math.floor((Math.max(ticked.value, caughtUp.value) - start) / 1000)),
  )
  const seconds = computed(() => limit - useSeconds.value)
  return {
    useSeconds,
    seconds,
    isTimeUp: computed(() => examTime !== undefined && seconds.value === 0),
    surplusTime: computed(() =>
      seconds.value > 60 ? `还剩${Math.floor(seconds.value / 60)}分钟` : `还剩${seconds.value}秒`,
    ),
    catchUp: () => void (caughtUp.value = Date.now()),
  }
}
