import { computed, inject, onScopeDispose, provide, shallowReactive, type InjectionKey } from 'vue'

/** What a page knows of each of its parts that a service fills. */
interface PageLoad {
  /** An answer shows, be it an empty one. */
  hasContent: () => boolean
  /** It has nothing to show because the network is lost, and speaks for the whole page. */
  isOffline: () => boolean
  retry: () => unknown
}

const loadsKey: InjectionKey<Set<PageLoad> | undefined> = Symbol('loads')

/** For the wrapper of a page: whether the lost network has left it with nothing to show. */
export function providePageLoads() {
  const loads = shallowReactive(new Set<PageLoad>())
  provide(loadsKey, loads)
  const lost = () => [...loads].filter((load) => load.isOffline())
  const isOffline = computed(
    () => lost().length > 0 && ![...loads].some((load) => load.hasContent()),
  )
  return {
    isOffline,
    async retry() {
      await Promise.all(lost().map((load) => load.retry()))
      return !isOffline.value
    },
  }
}

/** What loads inside a popup says nothing about the page below it. */
export const keepLoadsFromPage = () => provide(loadsKey, undefined)

export function usePageLoad(load: PageLoad) {
  const loads = inject(loadsKey, undefined)
  loads?.add(load)
  onScopeDispose(() => loads?.delete(load))
}
