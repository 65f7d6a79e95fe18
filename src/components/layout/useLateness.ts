import { ref, watch } from 'vue'

/**
 * True once `patience` milliseconds have passed, counted anew whenever what is `awaited` changes. A
 * stand-in that is only built then costs nothing where the real thing comes at once.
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
