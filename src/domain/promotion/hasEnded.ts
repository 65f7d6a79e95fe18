import { computed } from 'vue'
import type { Id } from '@/store/types'
import { useClock } from '@/util/clock'

/** Whether a moment in milliseconds has come. Its readers are not troubled every second. */
export function useHasEnded(stopTime: () => Id | undefined) {
  const clock = useClock()
  return computed(() => clock.value >= Number(stopTime()))
}
