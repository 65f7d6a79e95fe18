import { computed, ref, watch } from 'vue'
import type { OpenPage } from '@/platform/pages'
import { useRootStore } from '@/store'

const slowAfter = 5000

/**
 * The two loaders of one opened page. The full one belongs to its first load and never comes back;
 * the small one shows for later loads, on the page that turned it on.
 */
export function usePageLoader(page: OpenPage) {
  const store = useRootStore()
  const registersNothing = page.modules.size === 0
  // The app starts with both loaders on, and such a page has no load that would end them.
  if (registersNothing && !store.loadding.page) {
    store.setIsLoadding(false)
    store.setIsLoaddingBg(false)
  }

  const isFirstLoad = ref(store.loadding.isLoaddingBg && !registersNothing)
  const isSlow = ref(false)
  setTimeout(() => (isSlow.value = isFirstLoad.value), slowAfter)
  watch(
    () => store.loadding.isLoaddingBg,
    (isOn) => {
      if (!isOn) isFirstLoad.value = isSlow.value = false
    },
    // Another page may turn it on again within the same step.
    { flush: 'sync' },
  )

  const isLaterLoad = computed(() => {
    const { isLoadding, isLoaddingBg, page: route } = store.loadding
    return isLoadding && !isLoaddingBg && route === page.route
  })
  return { isFirstLoad, isSlow, isLaterLoad }
}
