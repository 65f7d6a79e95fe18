import { computed, reactive, watch } from 'vue'
import { getMyCourse } from '@/domain/course/courseApi'
import type { MyCourse } from '@/domain/course/types'
import { isPaidMissing } from '@/domain/shop/payment/paidGoods'
import { courseTypeOf, isExpired, type CourseTab } from '@/domain/study/myCourses'
import { memberCall, repeated, silent } from '@/request/school/calls'
import { loadable } from '@/request/load/loadable'
import { rowsOf } from '@/request/load/rowsOf'
import { usePagedList, type ListPage } from '@/request/load/usePagedList'
import { useRootStore } from '@/store'
import type { Id } from '@/store/types'

interface CourseFilters {
  majors?: { specialtyId: Id; majorName: string }[] | null
  year?: Id[] | null
}

export const all = '全部'

function getMyMajor(active: CourseTab) {
  const courseType = active === -1 ? 'course' : 'live'
  const ask = memberCall<CourseFilters>(`/api-pro/school/member/course/major/${courseType}`)
  return ask({ courseType }, silent)
}

const noFilter = () => ({ active: -1 as CourseTab, majorId: null as Id | null, relateYear: all })

/** The learner's courses or live classes, and the majors and years to filter them by. */
export function useOwnCourses() {
  const store = useRootStore()
  const filter = reactive(noFilter())

  const offered = loadable<CourseFilters>(() => getMyMajor(filter.active), {
    initial: {},
    tells: false,
    about: () => [filter.active],
  })
  const majorList = computed(() => [
    { specialtyId: null, majorName: all },
    ...(offered.content.majors ?? []),
  ])
  const yearArr = computed(() => [all, ...(offered.content.year ?? []).map(String)])

  function askFor({ num, size }: ListPage, flags = silent) {
    const { active, majorId, relateYear } = filter
    const narrowed = {
      majorId,
      courseType: courseTypeOf(active),
      relateYear: relateYear === all ? null : relateYear,
    }
    const page = { pageNum: num, pageSize: size }
    return rowsOf(getMyCourse({ ...page, userId: store.uid, ...narrowed }, flags))
  }
  const list = usePagedList(askFor, { size: 100, immediate: false })
  watch(filter, () => list.clear(), { flush: 'sync' })

  async function loadMajors() {
    await offered.load()
    const isOffered = majorList.value.some(({ specialtyId }) => specialtyId == filter.majorId)
    if (isOffered || offered.isLoading) return
    // Reset a filter that no chip shows: it would hide courses that the learner owns.
    filter.majorId = null
    await list.refresh()
  }

  async function load() {
    if (store.isLogin) await Promise.all([loadMajors(), list.refresh()])
  }
  /** One that has expired can be bought again. */
  const validOf = (rows: MyCourse[]) => rows.filter((row) => !isExpired(row))
  /** Changes nothing on the page until the school lists another course, or the list at all. */
  async function lookForNew() {
    const found = await askFor({ num: 1, size: list.size }, repeated)
    const shown = validOf(list.rows)
    const isNew = ({ courseId }: MyCourse) => shown.every((row) => row.courseId != courseId)
    if (list.phase === 'failed' || validOf(found).some(isNew)) await load()
  }
  function narrow(change: Partial<typeof filter>) {
    Object.assign(filter, change)
    return load()
  }

  return {
    filter,
    list,
    majorList,
    yearArr,
    load,
    lookForNew,
    /** A course that was paid a moment ago is still on its way to the school. */
    isIncomplete: () => isPaidMissing(validOf(list.rows)),
    changeCourseActive: (active: CourseTab) => narrow({ active, relateYear: all }),
    changeItem: (majorId: Id | null) => narrow({ majorId }),
    changeYear: (relateYear: string) => narrow({ relateYear }),
    reset() {
      Object.assign(filter, noFilter())
      offered.clear()
      list.clear()
    },
  }
}
