import { ref } from 'vue'
import { useTimer } from '@/util/useTimer'

/** A short text that disappears by itself. */
export function useHint() {
  const text = ref('')
  const timer = useTimer()
  return {
    text,
    show(words: string, milliseconds = 1200) {
      text.value = words
      timer.restart(milliseconds, () => (text.value = ''))
    },
  }
}
