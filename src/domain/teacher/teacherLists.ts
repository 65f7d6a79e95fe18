/*
 * Asks the school for teachers' live classes and courses, typed as the rows of those two domains.
 */
import { memberCall } from '@/request/school/calls'
import type { CourseRow } from '@/domain/course/types'
import type { LiveRow } from '@/domain/live/types'

export const getTeacherLives = memberCall<unknown, LiveRow>('/api-pro/school/teacher/liveList')
export const getTeacherCourses = memberCall<unknown, CourseRow>(
  '/api-pro/school/teacher/courseList',
)
