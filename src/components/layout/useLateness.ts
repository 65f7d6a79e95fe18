import { ref, watch } from 'vue'

/**
 * Becomes true after `patience` milliseconds, and starts again whenever `awaited` changes. A
 * placeholder that waits for it is never built if the real content arrives quickly.
 */
export function useLateness(patience: number, awaited: () => unknown = () => {}) {
  const isLate = ref(false)
  watch(
    awaited,
    (_now, _before, onCleanup) => {
      isLate.value = false
      const timer = setTimeout(() => (isLate.value = true), patience)
      onCleanup(() => clearTimeout(timer))
    },
    { immediate: true },
  )
  return isLate
}
