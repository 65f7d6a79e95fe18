import { computed, inject, onScopeDispose, provide, shallowReactive, type InjectionKey } from 'vue'

/** What a page knows about each part that a service fills. */
interface PageLoad {
  /** Whether an answer shows, even an empty one. */
  hasContent: () => boolean
  /** Whether it has nothing to show because the network is down, and counts for the whole page. */
  isOffline: () => boolean
  retry: () => unknown
}

const loadsKey: InjectionKey<Set<PageLoad> | undefined> = Symbol('loads')

/**
 * For the container of a page: tells whether the page has nothing to show because the network is
 * down.
 */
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

/** Loads inside a popup do not count for the page below it. */
export const keepLoadsFromPage = () => provide(loadsKey, undefined)

export function usePageLoad(load: PageLoad) {
  const loads = inject(loadsKey, undefined)
  loads?.add(load)
  onScopeDispose(() => loads?.delete(load))
}
