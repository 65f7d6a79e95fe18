import { hideLoadingMask } from '@/platform/feedback'
import { usePage } from '@/platform/pages/hooks'
import { addPageModule, type PageModule } from '@/platform/pages/pageModule'
import { logger } from '@/util/logger'
import type { UnwrapNestedRefs } from 'vue'
import { useRootStore } from '.'

const log = logger('store/loader')
const settleTime = 100

/** Shows the small loader on the page on top. Only requests turn it on and off. */
export const showLoadingCustom = () => useRootStore().setIsLoadding(true)

/** Ends it a moment later, so that a call that follows at once does not flicker. */
export function hideLoadingCustom() {
  hideLoadingMask()
  setTimeout(() => useRootStore().setIsLoadding(false), settleTime)
}

/**
 * Gives an opened page its own state. Call it in the page's setup. A page that cannot draw outlines
 * of its own names its `firstLoad`, and is covered until that has ended, whatever comes of it.
 */
export function registerModuleCustom<State extends object>(
  module: PageModule<State>,
  { firstLoad }: { firstLoad?: (state: UnwrapNestedRefs<State>) => Promise<unknown> } = {},
) {
  const state = addPageModule(module)
  if (firstLoad) {
    const { firstLoads } = usePage()
    const load = firstLoad(state)
    firstLoads.add(load)
    load
      .catch((error) => log.error(`The first load of ${module.name} failed`, error))
      .finally(() => firstLoads.delete(load))
  }
  return state
}
