import type { PagedList } from '@/request/load/usePagedList'
import { usePage } from '@/platform/pages'
import { useRootStore } from '@/store'
import { followMajor } from './followMajor'

/**
 * Keeps the list that a page shows right for the major and the subject in use: up to date on every
 * return, and begun anew once the learner has chosen others. `further` is what else the rows go by.
 */
export function keepCurrent(shownList: () => PagedList<unknown> | undefined, further = () => '') {
  const store = useRootStore()
  const page = usePage()
  const choice = () =>
    [store.isZk, store.curMajorId, store.zkMajorData.majorId, store.curSubjectId, further()].join()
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
