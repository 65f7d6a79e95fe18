import { hideLoadingMask } from '@/platform/feedback'
import { addPageModule, type PageModule } from '@/platform/pages/pageModule'
import { useRootStore } from '.'

const settleTime = 100

/** Shows the small loader on the page on top. */
export const showLoadingCustom = () => useRootStore().setIsLoadding(true)

/** Ends both loaders a moment later, so that a call that follows at once does not flicker. */
export function hideLoadingCustom() {
  hideLoadingMask()
  setTimeout(() => {
    const store = useRootStore()
    store.setIsLoadding(false)
    store.setIsLoaddingBg(false)
  }, settleTime)
}

/** Gives an opened page its own state and turns its loader on. Call it in the page's setup. */
export function registerModuleCustom<State extends object>(
  module: PageModule<State>,
  { showLoadding = false } = {},
) {
  const state = addPageModule(module)
  useRootStore().setIsLoadding(showLoadding)
  useRootStore().setIsLoaddingBg(showLoadding)
  return state
}
