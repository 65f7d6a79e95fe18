import type { PagedList } from '@/request/load/usePagedList'
import { usePage } from '@/platform/pages'
import { useRootStore } from '@/store'
import { followMajor } from './followMajor'

/**
 * Keeps a page's list up to date with the current major and subject. Refreshes it on every return,
 * and restarts it when the learner has chosen others. `further` returns what else the rows depend
 * on.
 */
export function keepCurrent(shownList: () => PagedList<unknown> | undefined, further = () => '') {
  const store = useRootStore()
  const page = usePage()
  const choice = () =>
    [
      store.isZk,
      store.curMajorId,
      store.zkMajorData.majorId,
      store.curSubject.value,
      further(),
    ].join()
  const loadedFor = new WeakMap<object, string>()

  followMajor(follow, choice, shownList)
  function follow() {
    const list = shownList()
    if (!list) return undefined
    const isSame = loadedFor.get(list) === choice()
    loadedFor.set(list, choice())
    if (isSame) return list.refresh()
    page.scroller?.scrollTo(0, 0)
    return list.restart({ clear: true })
  }
}
