import { reactive } from 'vue'
import { subjectInUse } from '@/domain/course/courseLists'
import { isJustPaid } from '@/domain/shop/payment/paidGoods'
import { useAskingInSight } from '@/request/outcome/askOn'
import { repeated, silent } from '@/request/school/calls'
import { goodAnswer } from '@/request/outcome/failure'
import { loadable, nothingToAsk, type Loadable } from '@/request/load/loadable'
import { useRootStore } from '@/store'
import type { Id } from '@/store/types'
import { getMyPages, getPagesByTypeId, getTypes, type HandoutSet } from './pagesCourseApi'

/** The sets on offer, by type, and the member's own. */
export function useShelves() {
  const store = useRootStore()
  const studied = () => ({ majorId: store.curMajorId, subjectId: subjectInUse() })
  const about = () => [store.curMajorId, store.curSubject.value, store.uid]

  const pagestypelists = loadable(() => getTypes(studied(), silent), { initial: [], about })
  const askMine = (flags = silent) => getMyPages({ userId: store.uid, ...studied() }, flags)
  const myCourseList = loadable<HandoutSet[]>(() => (store.isLogin ? askMine() : nothingToAsk()), {
    about,
    tells: false,
  })

  /** Survives a reload of the types, so that the rows stay in place on every return to the page. */
  const sets = new Map<Id, Loadable<HandoutSet[] | undefined>>()
  function setsOf(typeId: Id) {
    const ask = () => getPagesByTypeId({ userId: store.uid ?? '', typeId, ...studied() }, silent)
    if (!sets.has(typeId)) sets.set(typeId, loadable(ask, { about }))
    return sets.get(typeId)!
  }

  /** Whether each type is open. A type is missing if nobody has opened it since the last load. */
  const open = reactive(new Map<Id, boolean>())
  function toggle(typeId: Id) {
    if (!open.has(typeId)) void setsOf(typeId).load()
    open.set(typeId, !open.get(typeId))
  }

  const openTypes = () => [...open].filter(([, isOpen]) => isOpen).map(([typeId]) => typeId)

  /**
   * Opens the first type, unless the learner has opened or closed one while the types were loading.
   */
  async function loadData() {
    void myCourseList.load()
    const before = openTypes().join()
    if (!(await pagestypelists.load())) return
    const chosen = openTypes()
    const first = pagestypelists.content.slice(0, 1).map(({ typeId }) => typeId)
    open.clear()
    for (const typeId of chosen.join() === before ? first : chosen) toggle(typeId)
  }

  async function isOwned({ courseId }: Pick<HandoutSet, 'courseId'>, flags = silent) {
    const { data } = await goodAnswer(askMine(flags))
    return Boolean(data?.some((set) => set.courseId == courseId))
  }

  /** The member has paid for it, and the school may not have heard of that yet. */
  const isOpening = (set: HandoutSet) => !set.userId && isJustPaid({ productId: set.goodsId })
  const opening = () =>
    openTypes()
      .flatMap((typeId) => setsOf(typeId).content ?? [])
      .find(isOpening)
  useAskingInSight(
    () => Boolean(opening()),
    async () => (await isOwned(opening()!, repeated)) && loadData(),
  )

  return {
    pagestypelists,
    myCourseList,
    setsOf,
    open,
    toggle,
    loadData,
    isOwned,
    isOpening,
  }
}

export type Shelves = ReturnType<typeof useShelves>
