import type { YearVersion } from '@/domain/course/courseInfo'
import { memberCall } from '@/request/school/calls'

/** The year versions of a course, for a member who owns another one of them. */
export const selectReverseCourseRelevance = memberCall<never, YearVersion>(
  '/api-pro/school/course/selectReverseCourseRelevance',
)
