import { computed, ref } from 'vue'
import { wantsLessMotion } from '@/platform/screen/lessMotion'
import { painted } from '@/platform/screen/painted'
import { onPageHide, onPageShow, topPage, usePage } from '@/platform/pages'

/** The pause of a carousel. Nothing turns where nobody sees it, or for those who asked for calm. */
export function useAutoplay(pause: number) {
  const page = usePage()
  const isShown = ref(true)
  onPageShow(() => (isShown.value = true))
  onPageHide(() => {
    if (topPage() === page) isShown.value = false
    // Stopping draws every slide anew, which the page that covers this one should not wait for.
    else void painted().then(() => (isShown.value &&= topPage() === page))
  })
  const isCalm = wantsLessMotion()
  return computed(() => (isShown.value && !isCalm ? pause : 0))
}
