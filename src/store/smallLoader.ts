import { topPage, type OpenPage } from '@/platform/pages'
import { useRootStore } from '.'

const settleTime = 100

/** The page that shows the loader, and how many of its calls are on their way. */
let shown: { page?: OpenPage; calls: number } = { calls: 0 }

/** Shows the small loader on the page on top, until each of its calls has called what is returned. */
export function showLoadingCustom() {
  const page = topPage()
  if (page !== shown.page) shown = { page, calls: 0 }
  const own = shown
  own.calls++
  useRootStore().setIsLoadding(true)
  return () => {
    own.calls--
    // A moment later, so that it does not flicker before a call that follows at once.
    setTimeout(() => own === shown && !own.calls && useRootStore().setIsLoadding(false), settleTime)
  }
}

/** A closed page waits for nothing. Its loader would stand on the next page of the same kind. */
export function endLoaderOf(page: OpenPage) {
  if (shown.page === page) useRootStore().setIsLoadding(false)
}
