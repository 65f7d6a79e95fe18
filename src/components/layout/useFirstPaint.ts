import { onMounted, ref } from 'vue'
import { painted } from '@/platform/screen/painted'

/**
 * Becomes true once its component is on the screen. Whatever waits for it does not delay the
 * reaction to a tap.
 */
export function useFirstPaint() {
  const isPainted = ref(false)
  onMounted(() => painted().then(() => (isPainted.value = true)))
  return isPainted
}
