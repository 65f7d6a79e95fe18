import { hideLoadingMask } from '@/platform/feedback'
import { useRootStore } from '.'

const settleTime = 100

/** Shows the small loader on the page on top. Only requests turn it on and off. */
export const showLoadingCustom = () => useRootStore().setIsLoadding(true)

/** Ends it a moment later, so that a call that follows at once does not flicker. */
export function hideLoadingCustom() {
  hideLoadingMask()
  setTimeout(() => useRootStore().setIsLoadding(false), settleTime)
}
