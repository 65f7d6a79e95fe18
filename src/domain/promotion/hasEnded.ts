import { computed } from 'vue'
import type { Id } from '@/store/types'
import { useClock } from '@/util/clock'

/**
 * Whether a time in milliseconds has passed. It does not make its component redraw every second.
 */
export function useHasEnded(stopTime: () => Id | undefined) {
  const clock = useClock()
  return computed(() => clock.value >= Number(stopTime()))
}
