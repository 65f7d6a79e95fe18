import { guestCall, memberCall } from '@/request/school/calls'
import type { RequestFlags } from '@/request/school/request'
import { useRootStore } from '@/store'
import type { Id } from '@/store/types'
import type { CourseRow } from './types'

const topCourses = guestCall<CourseRow[]>('/api-pro/school/course/tops')
const topZkCourses = memberCall<CourseRow[]>('/api-pro/school/course/zk/tops')

interface TopCourses {
  /** The same types as in `ListedPage`. Without one, the best of all types. */
  courseType?: number
  homePage?: 1
  userId?: Id
  /** Replaces the current major. Only for ordinary majors. */
  majorId?: Id
}

/** The best courses of the current major. */
export function getCourses({ majorId, ...wanted }: TopCourses, flags?: RequestFlags) {
  const { isZk, zkMajorData, curMajorId, orgDeptId } = useRootStore()
  const asked = { orgDeptId, ...wanted }
  return isZk && !majorId
    ? topZkCourses({ ...asked, regionCategoryId: zkMajorData.majorId }, flags)
    : topCourses({ ...asked, majorId: majorId ?? curMajorId }, flags)
}

const listCourses = memberCall<unknown, CourseRow>('/api-pro/school/course/list')
const listZkCourses = memberCall<unknown, CourseRow>('/api-pro/school/course/zk/list')

/** Courses of the current major. A self-study major uses its id in the region, not `majorId`. */
export function listOfMajor({ majorId, ...asked }: Record<string, unknown>, flags?: RequestFlags) {
  const { isZk, zkMajorData } = useRootStore()
  return isZk
    ? listZkCourses({ ...asked, regionCategoryId: zkMajorData.majorId }, flags)
    : listCourses({ ...asked, majorId }, flags)
}

/** Undefined while the learner looks at all subjects. */
export const subjectInUse = () => useRootStore().curSubject.value

/** 5 packages, 1 recorded classes, 2 live classes, 6 lectures. */
export type ListedType = 5 | 1 | 2 | 6

interface ListedPage {
  pageNum: number
  pageSize: number
  courseType: ListedType
  /** Only courses of this industry and year, whatever the current ordinary major is. */
  industryId?: Id
  year?: Id
  /** Replaces the current major. Only for ordinary majors. */
  majorId?: Id
}

/** Courses of the current major, and of the current subject if there is one. */
export function getCourseList(
  { industryId, year, majorId, ...page }: ListedPage,
  flags?: RequestFlags,
) {
  const { isZk, curMajorId, uid } = useRootStore()
  const asked = { userId: uid ?? '', ...page }
  if (majorId) return listCourses({ ...asked, majorId }, flags)
  // The subject belongs to the major, and an industry has no courses for it.
  if (industryId && !isZk) return listCourses({ ...asked, industryId, year }, flags)
  return listOfMajor({ ...asked, subjectId: subjectInUse(), majorId: curMajorId }, flags)
}
