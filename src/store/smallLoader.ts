import { shallowRef } from 'vue'
import { topPage, type OpenPage } from '@/platform/pages'
import { useRootStore } from '.'

const settleTime = 100

/** The page that shows the loader, and the number of its pending requests. */
const shown = shallowRef<{ page?: OpenPage; calls: number }>({ calls: 0 })

/**
 * Shows the small loader on the top page. Each call returns a function that ends it, and the loader
 * hides after the last one.
 */
export function showLoadingCustom() {
  const page = topPage()
  if (page !== shown.value.page) shown.value = { page, calls: 0 }
  const own = shown.value
  own.calls++
  useRootStore().setIsLoadding(true)
  return function hideLoadingCustom() {
    own.calls--
    // A moment later, so that it does not flicker between two requests.
    setTimeout(() => {
      if (own === shown.value && !own.calls) useRootStore().setIsLoadding(false)
    }, settleTime)
  }
}

/** If two pages of the same kind are open, only the one that waits shows it. */
export const showsLoader = (page: OpenPage) =>
  useRootStore().loadding.isLoadding && shown.value.page === page
