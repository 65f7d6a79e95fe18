import { watch } from 'vue'
import { hideLoadingMask, showLoadingMask } from './feedback'
import { topPage } from './pages'

/**
 * Takes a step under the mask. The way back stays open, and a service may be silent for a minute: the
 * mask goes with its page, and a step that ends after that leaves another page's mask alone.
 */
export function underMask<Result>(title: string, step: () => Promise<Result>) {
  let shows = true
  const stop = watch(topPage, hide, { flush: 'sync' })
  function hide() {
    stop()
    if (shows) hideLoadingMask()
    shows = false
  }
  showLoadingMask(title)
  return step().finally(hide)
}
