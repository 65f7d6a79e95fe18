import { shallowRef } from 'vue'
import { topPage, type OpenPage } from '@/platform/pages'
import { useRootStore } from '.'

const settleTime = 100

/** The page that shows the loader, and how many of its calls are on their way. */
const shown = shallowRef<{ page?: OpenPage; calls: number }>({ calls: 0 })

/** Shows the small loader on the page on top. Each call returns what ends it: the last one counts. */
export function showLoadingCustom() {
  const page = topPage()
  if (page !== shown.value.page) shown.value = { page, calls: 0 }
  const own = shown.value
  own.calls++
  useRootStore().setIsLoadding(true)
  return function hideLoadingCustom() {
    own.calls--
    // A moment later, so that it does not flicker before a call that follows at once.
    setTimeout(() => {
      if (own === shown.value && !own.calls) useRootStore().setIsLoadding(false)
    }, settleTime)
  }
}

/** Of two pages of the same kind only the one that waits shows it. */
export const showsLoader = (page: OpenPage) =>
  useRootStore().loadding.isLoadding && shown.value.page === page
