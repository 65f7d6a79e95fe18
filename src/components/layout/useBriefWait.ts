import { computed } from 'vue'
import { useLateness } from './useLateness'

/**
 * True while `waits` is, but for a second at most. Content waits like this for something that shows
 * above it, and would push it away from the learner's finger later. If the service is slow or
 * silent, the content shows without it.
 */
export function useBriefWait(waits: () => boolean, patience = 1000) {
  const isLate = useLateness(patience, waits)
  return computed(() => waits() && !isLate.value)
}
