import { usePagedList } from '@/components/list/usePagedList'
import { definePageModule } from '@/platform/pages'
import { memberCall, quiet } from '@/request/calls'
import { loadable } from '@/request/heldAnswer'
import { rowsOf } from '@/request/rowsOf'
import type { CourseRow } from '@/domain/course/types'
import type { LiveRow } from '@/domain/live/types'
import type { Teacher } from '@/domain/teacher/types'
import { getTeacherCourses, getTeacherLives } from '../../teacherCourses/parts/teacherLists'

const getTeacher = memberCall<Teacher>('/api-pro/school/teacher/info')

export interface TeacherCourse extends CourseRow {
  /** In seconds. */
  totalTimes?: number | null
}

export const teacherInfoModule = definePageModule('teacherInfoModule', ({ query }) => {
  const { teacherId } = query
  const teacher = loadable<Partial<Teacher>>({})

  // A glimpse of each: the first few, and none after them.
  const liveCourseList = usePagedList<LiveRow>(
    () => rowsOf(getTeacherLives({ teacherId, pageNum: 1, pageSize: 3 }, quiet)),
    { size: Infinity },
  )
  const courseList = usePagedList<TeacherCourse>(
    () => rowsOf(getTeacherCourses({ teacherId, pageNum: 1, pageSize: 4 }, quiet)),
    { size: Infinity },
  )

  return {
    teacherId,
    teacherInfo: teacher.content,
    outcome: teacher.outcome,
    liveCourseList,
    courseList,
    async loadData() {
      void liveCourseList.refresh()
      void courseList.refresh()
      await teacher.load(getTeacher({ teacherId }, quiet))
    },
  }
})
