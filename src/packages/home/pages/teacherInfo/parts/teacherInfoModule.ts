/*
 * Gathers a teacher's record, one live and a few courses for a single page. They are three
 * separate loads with the same `teacherId`, and `loadData` runs them side by side.
 */
import { definePageModule } from '@/platform/pages'
import { memberCall, silent } from '@/request/school/calls'
import { loadable } from '@/request/load/loadable'
import type { CourseRow } from '@/domain/course/types'
import type { Teacher } from '@/domain/teacher/types'
import { getTeacherCourses, getTeacherLives } from '@/domain/teacher/teacherLists'

const getTeacher = memberCall<Teacher>('/api-pro/school/teacher/info')

export interface TeacherCourse extends CourseRow {
  /** In seconds. */
  totalTimes?: number | null
}

export const teacherInfoModule = definePageModule('teacherInfoModule', ({ query }) => {
  const { teacherId } = query
  const teacherInfo = loadable(() => getTeacher({ teacherId }, silent))

  // The page only gives a glimpse of each list, so it asks for no further pages.
  const firstFew = (pageSize: number) => ({ teacherId, pageNum: 1, pageSize })
  // Asks for three rows but keeps the first; an empty or absent list gives undefined.
  const nextLive = loadable(() => getTeacherLives(firstFew(3), silent), {
    read: ({ rows }) => rows?.[0],
  })
  // Asks for four rows but keeps three at most, so an answer with four loses its last one.
  const courseList = loadable(() => getTeacherCourses(firstFew(4), silent), {
    read: ({ rows }): TeacherCourse[] | undefined => rows?.slice(0, 3),
  })

  return {
    teacherId,
    teacherInfo,
    nextLive,
    courseList,
    loadData: () => Promise.all([teacherInfo.load(), nextLive.load(), courseList.load()]),
  }
})
