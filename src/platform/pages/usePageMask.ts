import { onScopeDispose } from 'vue'
import { hideLoadingMask, showLoadingMask } from '../feedback'

/** Gives a mask for the length of a step, which goes with its page: the back key passes a mask. */
export function usePageMask() {
  let shows = false
  function hide() {
    if (shows) hideLoadingMask()
    shows = false
  }
  onScopeDispose(hide, true)

  return <Given>(step: Promise<Given>, title?: string) => {
    shows = true
    showLoadingMask(title)
    return step.finally(hide)
  }
}
