import type { CourseRow, LiveRow, Teacher } from '@/components/cards/types'
import { usePagedList } from '@/components/list/usePagedList'
import { definePageModule } from '@/platform/pages'
import { own } from '@/request/calls'
import { filled } from '@/request/filled'
import { rowsOf } from '@/request/rowsOf'
import { getTeacherCourses, getTeacherLives } from '../../teacherCourses/parts/teacherLists'

const getTeacher = own<Teacher>('/api-pro/school/teacher/info')
const quiet = { noLoading: true }

export interface TeacherCourse extends CourseRow {
  /** In seconds. */
  totalTimes?: number | null
}

export const teacherInfoModule = definePageModule('teacherInfoModule', ({ query }) => {
  const { teacherId } = query
  const [teacherInfo, fillTeacher, , outcome] = filled<Partial<Teacher>>({})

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
    teacherInfo,
    outcome,
    liveCourseList,
    courseList,
    async loadData() {
      void liveCourseList.refresh()
      void courseList.refresh()
      await fillTeacher(getTeacher({ teacherId }, quiet), ({ data }) => data ?? {})
    },
  }
})
