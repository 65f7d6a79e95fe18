import { watch } from 'vue'
import { hideLoadingMask, showLoadingMask } from './feedback'
import { topPage } from './pages'

/**
 * Runs a step under the mask. The back arrow stays usable, because a service may be silent for a
 * minute. The mask goes with its page, so a step that ends later does not remove another page's
 * mask. A step that is usually quick, and guards itself against a second tap, shows its mask only
 * `after` so many milliseconds: showing and removing it makes the browser restyle the whole page
 * twice.
 */
export function underMask<Result>(title: string, step: () => Promise<Result>, { after = 0 } = {}) {
  let shows = false
  let timer: ReturnType<typeof setTimeout> | undefined
  const stop = watch(topPage, hide, { flush: 'sync' })
  function show() {
    shows = true
    showLoadingMask(title)
  }
  function hide() {
    stop()
    clearTimeout(timer)
    if (shows) hideLoadingMask()
    shows = false
  }
  if (after) timer = setTimeout(show, after)
  else show()
  return step().finally(hide)
}
