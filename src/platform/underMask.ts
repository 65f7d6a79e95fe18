import { watch } from 'vue'
import { hideLoadingMask, showLoadingMask } from './feedback'
import { topPage } from './pages'

/**
 * Takes a step under the mask. The way back stays open, and a service may be silent for a minute: the
 * mask goes with its page, and a step that ends after that leaves another page's mask alone.
 * A step that is usually quick, and guards itself against a second tap, has its mask only `after` so
 * many milliseconds: showing it and taking it away has the whole page styled anew twice.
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
