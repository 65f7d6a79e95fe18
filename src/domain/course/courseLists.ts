import { guestCall, memberCall } from '@/request/calls'
import type { RequestFlags } from '@/request/school'
import { useRootStore } from '@/store'
import type { Id } from '@/store/types'
import type { CourseRow } from './types'

const topCourses = guestCall<CourseRow[]>('/api-pro/school/course/tops')
const topZkCourses = memberCall<CourseRow[]>('/api-pro/school/course/zk/tops')

interface TopCourses {
  /** The same types as those of `ListedPage`, and 6 lectures; without one, the best of all. */
  courseType?: number
  homePage?: 1
  userId?: Id
}

/** The best courses of the major in use. */
export function getCourses(wanted: TopCourses, flags?: RequestFlags) {
  const { isZk, zkMajorData, curMajorId, orgDeptId } = useRootStore()
  const asked = { orgDeptId, ...wanted }
  return isZk
    ? topZkCourses({ ...asked, regionCategoryId: zkMajorData.majorId }, flags)
    : topCourses({ ...asked, majorId: curMajorId }, flags)
}

const listCourses = memberCall<unknown, CourseRow>('/api-pro/school/course/list')
const listZkCourses = memberCall<unknown, CourseRow>('/api-pro/school/course/zk/list')

/** 5 packages, 1 recorded classes, 2 live classes. */
export type ListedType = 5 | 1 | 2

export interface ListedPage {
  pageNum: number
  pageSize: number
  courseType: ListedType
  /** Only courses of this industry and year, whatever the ordinary major in use. */
  industryId?: Id
  year?: Id
}

/** Courses of the major in use, and only of the subject in use when there is one. */
export function getCourseList({ industryId, year, ...page }: ListedPage, flags?: RequestFlags) {
  const { isZk, zkMajorData, curMajorId, curSubjectId, userInfo } = useRootStore()
  const subjectId = Number(curSubjectId) > 0 ? curSubjectId : undefined
  const asked = { userId: userInfo.userId ?? '', ...page }
  if (isZk)
    return listZkCourses({ ...asked, subjectId, regionCategoryId: zkMajorData.majorId }, flags)
  // The subject is one of the major: an industry has no courses of it.
  if (industryId) return listCourses({ ...asked, industryId, year }, flags)
  return listCourses({ ...asked, subjectId, majorId: curMajorId }, flags)
}
