import type { CourseRow, LiveRow, Teacher } from '@/components/cards/types'
import { useRootStore } from '@/store'
import type { Id } from '@/store/types'
import { dayCount } from '@/util/dates'
import { open, own } from './calls'
import type { RequestFlags } from './school'

/** The exam date of a major. Empty while there is none. */
export interface ExamDate {
  year?: Id
  majorName?: string
  overTime?: string
  /** Days from today until the exam. */
  dayCount?: number
}

export const getTimeAxis = open<ExamDate[]>('/api-pro/school/org/getTimeAxis')

/** The exam that a time axis leads to. */
export function nextExam({ data }: { data?: ExamDate[] }): ExamDate {
  const next = data?.[0]
  return next ? { ...next, dayCount: dayCount(next.overTime) } : {}
}

export const getTopTeacher = open<Teacher[]>('/api-pro/school/teacher/top/list')

/** The best courses of a major. Those of a self-study major go by its region. */
export const getCourses = open<CourseRow[]>('/api-pro/school/course/tops')
export const getZkCourses = own<CourseRow[]>('/api-pro/school/course/zk/tops')

const listCourses = own<unknown, CourseRow>('/api-pro/school/course/list')
const listZkCourses = own<unknown, CourseRow>('/api-pro/school/course/zk/list')

/** The lives around today, all at once. */
export const selectLatelyLivelist = open<unknown, LiveRow>(
  '/api-pro/school/course/selectLatelyLiveList',
)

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
