/*
 * Lists the courses that can be tried, page by page, beside their count and a tab row of majors.
 * `apply` changes the filter and restarts the list, whose loader reads that filter for its
 * request. `toDetails` reports the course for a signed-in member and opens it.
 */
import { computed, ref } from 'vue'
import { usePagedList } from '@/request/load/usePagedList'
import type { CourseRow } from '@/domain/course/types'
import { definePageModule, navigateTo, pagePath } from '@/platform/pages'
import { guestCall, memberDeed, silent } from '@/request/school/calls'
import { loadable } from '@/request/load/loadable'
import { rowsOf } from '@/request/load/rowsOf'
import { waitForRelease } from '@/request/road/hold'
import { useRootStore } from '@/store'
import type { Id } from '@/store/types'

interface AuditionRow extends CourseRow {
  /** 0 means that it has expired. */
  isValid?: Id | null
  /** The number of lessons. */
  totalNum?: Id | null
}

/** A missing field means all. */
export interface Filter {
  majorId?: Id
  subjectId?: Id
}

const audition = '/api-pro/school/course/audition'
const getAuditions = guestCall<never, AuditionRow>(`${audition}/list`)
const auditionSumCount = guestCall<Id>(`${audition}/count`)
const addAudition = memberDeed(`${audition}/add`, 'POST')

export const activityAuditionModule = definePageModule('activityAuditionModule', () => {
  const store = useRootStore()
  // A function, so that a call uses the ids that the store holds at that moment.
  const member = () => ({ userId: store.uid, deptId: store.userInfo.orgDeptId })

  const applied = ref<Filter>({})
  /** The major chosen in the sheet, which may lie far along the tab row. */
  const leadingMajorId = ref<Id>()

  const sumCount = loadable(() => auditionSumCount(member(), silent), { initial: 0 })
  const list = usePagedList(
    async ({ num, size }) => {
      await waitForRelease()
      // Checked after the wait, because the store may have changed meanwhile. Without auditions,
      // the list is empty and no request is sent.
      if (!store.hasAuditions) return []
      const asked = { pageNum: num, pageSize: size, userId: store.uid, ...applied.value }
      return rowsOf(getAuditions(asked, silent))
    },
    { besides: [sumCount] },
  )

  const tabMajors = computed(() => {
    // Gives 1 for the chosen major and 0 for the others, so sorting moves that one to the front
    // and keeps the order of the rest. If 3 is chosen, 1, 2, 3 becomes 3, 1, 2, after the tab for
    // all.
    const leads = ({ value }: { value: Id }) => Number(value == leadingMajorId.value)
    const majors = store.majorList.toSorted((one, other) => leads(other) - leads(one))
    return [{ value: undefined, label: '全部' }, ...majors]
  })

  function apply(filter: Filter) {
    // This must come before the restart, which loads with the new filter.
    applied.value = filter
    return list.restart({ clear: true })
  }

  function toDetails({ courseId }: AuditionRow) {
    // Not awaited, so the course opens without waiting for the answer.
    if (store.isLogin) void addAudition({ ...member(), courseId }, silent)
    return navigateTo(
      pagePath('/packages/course/views/courseInfo/courseInfo', { id: courseId, isAudition: 1 }),
    )
  }

  return { applied, leadingMajorId, sumCount, list, tabMajors, apply, toDetails }
})
