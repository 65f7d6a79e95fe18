import { computed, ref } from 'vue'
import { wantsLessMotion } from '@/platform/screen/lessMotion'
import { onPageHide, onPageShow } from '@/platform/pages'

/** The pause of a carousel. Nothing turns where nobody sees it, or for those who asked for calm. */
export function useAutoplay(pause: number) {
  const isShown = ref(true)
  onPageShow(() => (isShown.value = true))
  onPageHide(() => (isShown.value = false))
  const isCalm = wantsLessMotion()
  return computed(() => (isShown.value && !isCalm ? pause : 0))
}
