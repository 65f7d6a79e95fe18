import { computed, ref } from 'vue'
import { onPageScroll } from '@/platform/pages'

/** In points: beyond this scroll position the page's head runs under the status bar. */
export const barFrom = 50
const darkText = '#2D3142'

/**
 * A title bar that appears once the page is scrolled. It returns the props of `NavigationBar`.
 * There is no half-faded state, because a short page can stop anywhere.
 */
export function useFadingBar() {
  const shows = ref(false)
  onPageScroll(({ scrollTop }) => (shows.value = scrollTop > barFrom))

  return {
    bgOpacity: computed(() => Number(shows.value)),
    textColor: computed(() => (shows.value ? darkText : 'transparent')),
    backColor: computed(() => (shows.value ? darkText : '#fff')),
  }
}
