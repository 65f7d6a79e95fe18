import { computed, ref } from 'vue'
import { onPageScroll, usePage } from '@/platform/pages'
import { useRootStore } from '@/store'

/** Further down than this, in points, the status bar stands on white. */
const darkStatusFrom = 50
const darkTextFrom = 0.3
const darkText = '#2D3142'

/** A title bar that appears while the page scrolls: what the `NavigationBar` of the page takes. */
export function useFadingBar() {
  const store = useRootStore()
  const page = usePage()
  const scrolled = ref(0)

  function follow(offset: number) {
    scrolled.value = offset
    const isDark = offset > darkStatusFrom
    page.bar.textStyle = isDark ? 'black' : 'white'
    page.bar.color = isDark ? '#ffffff' : '#000000'
  }
  onPageScroll(({ scrollTop }) => follow(scrollTop))

  const bgOpacity = computed(() => scrolled.value / (store.systemInfo.navigationBarHeight + 100))
  const isDark = computed(() => bgOpacity.value >= darkTextFrom)
  return {
    bgOpacity,
    /** For the title in the head of the page: gone once the bar's own title lies over it. */
    headOpacity: computed(() => Math.max(0, 1 - bgOpacity.value / darkTextFrom)),
    textColor: computed(() => (isDark.value ? darkText : 'transparent')),
    backColor: computed(() => (isDark.value ? darkText : '#fff')),
  }
}
