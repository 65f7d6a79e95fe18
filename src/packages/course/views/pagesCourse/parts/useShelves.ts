import { reactive, shallowRef } from 'vue'
import { subjectInUse } from '@/domain/course/courseLists'
import { isOpening, whyOpening } from '@/domain/shop/payment/paidGoods'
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

  /** Whether each type is open, once somebody has opened it. */
  const open = reactive(new Map<Id, boolean>())
  function toggle(typeId: Id) {
    const opens = !open.get(typeId)
    open.set(typeId, opens)
    if (opens) void setsOf(typeId).load()
  }

  const types = () => pagestypelists.content.map(({ typeId }) => typeId)
  const openTypes = () => types().filter((typeId) => open.get(typeId))

  /** At first, only the first type is open. */
  function begin() {
    open.clear()
    for (const typeId of types().slice(0, 1)) open.set(typeId, true)
  }

  /** The sets of the types that were open when the types came. */
  const firstSets = shallowRef<Loadable<HandoutSet[] | undefined>[]>([])

  async function loadData() {
    void myCourseList.load()
    if (!(await pagestypelists.load())) return
    if (!types().some((typeId) => open.has(typeId))) begin()
    firstSets.value = openTypes().map(setsOf)
    for (const shown of firstSets.value) void shown.load()
  }

  async function isOwned({ courseId }: Pick<HandoutSet, 'courseId'>, flags = silent) {
    const { data } = await goodAnswer(askMine(flags))
    return Boolean(data?.some((set) => set.courseId == courseId))
  }

  /** Some schools name a price, but sell the set outside the app. */
  const isSold = ({ goodsId }: HandoutSet) => store.sells && Boolean(goodsId)

  /** The member has paid for it, and the school may not have heard of that yet. */
  const openingOf = (set?: HandoutSet) =>
    set && !set.userId ? whyOpening({ productId: set.goodsId }) : undefined
  const opening = () =>
    openTypes()
      .flatMap((typeId) => setsOf(typeId).content ?? [])
      .find(openingOf)
  useAskingInSight(
    () => isOpening(openingOf(opening())),
    async () => (await isOwned(opening()!, repeated)) && loadData(),
  )

  return {
    pagestypelists,
    myCourseList,
    setsOf,
    open,
    begin,
    firstSets,
    toggle,
    loadData,
    isOwned,
    isSold,
    openingOf,
  }
}

export type Shelves = ReturnType<typeof useShelves>
