import type { CourseRow, LiveRow } from '@/components/cards/types'
import { own } from '@/request/calls'

export const getTeacherLives = own<unknown, LiveRow>('/api-pro/school/teacher/liveList')
export const getTeacherCourses = own<unknown, CourseRow>('/api-pro/school/teacher/courseList')
