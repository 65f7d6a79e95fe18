import { onMounted, ref } from 'vue'
import { painted } from '@/platform/screen/painted'

/** True once its component has been painted. What waits for it does not delay the answer to a tap. */
export function useFirstPaint() {
  const isPainted = ref(false)
  onMounted(() => painted().then(() => (isPainted.value = true)))
  return isPainted
}
