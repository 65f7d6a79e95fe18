/*
 * Declares the calls that fetch the rows of a teacher's lives and courses.
 */
import { memberCall } from '@/request/calls'
import type { CourseRow, LiveRow } from '@/request/types'

export const getTeacherLives = memberCall<unknown, LiveRow>('/api-pro/school/teacher/liveList')
export const getTeacherCourses = memberCall<unknown, CourseRow>(
  '/api-pro/school/teacher/courseList',
)
