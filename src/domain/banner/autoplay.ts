import { computed, ref } from 'vue'
import { wantsLessMotion } from '@/platform/screen/lessMotion'
import { painted } from '@/platform/screen/painted'
import { onPageHide, onPageShow, topPage, usePage } from '@/platform/pages'

/**
 * The pause between the slides of a carousel. It is 0 and stops the carousel if nobody can see it,
 * or if the user prefers less motion.
 */
export function useAutoplay(pause: number) {
  const page = usePage()
  const isShown = ref(true)
  onPageShow(() => (isShown.value = true))
  onPageHide(() => {
    if (topPage() === page) isShown.value = false
    // Stopping redraws every slide, so let the page that covers this one show first.
    else void painted().then(() => (isShown.value &&= topPage() === page))
  })
  const isCalm = wantsLessMotion()
  return computed(() => (isShown.value && !isCalm ? pause : 0))
}
