import { memberCall, memberDeed } from '@/request/school/calls'
import type { RequestFlags } from '@/request/school/request'
import type { Id } from '@/store/types'
import type { CourseInfo, YearVersion } from './courseInfo'
import type { MyCourse } from './types'

export interface AskedCourse {
  courseId?: Id
  /** The product through which the learner looks at the course. */
  goodsId?: Id | null
  userId?: Id
  activityId?: Id
  regionId?: Id | null
  /** The package from which it was opened. */
  mealId?: Id
}

/** The course in full. */
export const loadData = memberCall<CourseInfo, never, AskedCourse>('/api-pro/school/course/info')

const yearVersions = memberCall<never, YearVersion>('/api-pro/school/course/selectCourseRelevance')

/** All yearly versions of a course, including itself. */
export const selectCourseRelevance = (asked: { courseId: Id }, flags?: RequestFlags) =>
  yearVersions({ ...asked, isNew: true }, flags)

/** The yearly versions of a course, for a member who owns another one of them. */
export const selectReverseCourseRelevance = memberCall<never, YearVersion>(
  '/api-pro/school/course/selectReverseCourseRelevance',
)

/** Use it through `useClaim`: a good answer with `status` 0 is a refusal too. */
export const addFreeOrder = memberDeed<
  { status?: Id } | null,
  never,
  { userId?: Id; courseId: Id; regionId?: Id | null }
>('/api-pro/school/member/addFreeOrder', 'POST')

interface AskedMyCourses {
  pageNum: number
  pageSize: number
  userId?: Id
  majorId?: Id | null
  subjectId?: Id | null
  courseType?: number | null
  relateYear?: Id | null
  /** Limits the list to these, separated by commas. */
  courseIds?: string
}

export const getMyCourse = memberCall<never, MyCourse, AskedMyCourses>(
  '/api-pro/school/member/getMyCourse',
)
