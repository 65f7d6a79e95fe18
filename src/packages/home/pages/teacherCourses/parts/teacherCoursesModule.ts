/*
 * Pages through the lives or the courses of one teacher, five rows at a time. `type` decides which
 * of the two calls the list makes, and `selectType` changes it and starts the list again.
 */
import { ref } from 'vue'
import { usePagedList } from '@/request/load/usePagedList'
import { definePageModule } from '@/platform/pages'
import { silent } from '@/request/school/calls'
import { rowsOf } from '@/request/load/rowsOf'
import { getTeacherCourses, getTeacherLives } from '@/domain/teacher/teacherLists'

export const lives = 1
export const courses = 2

export const teacherCoursesModule = definePageModule('teacherCoursesModule', (page) => {
  const { teacherId } = page.query
  const type = ref(page.query.type == '2' ? courses : lives)

  const list = usePagedList(
    ({ num, size }) => {
      const load = type.value === lives ? getTeacherLives : getTeacherCourses
      return rowsOf(load({ teacherId, pageNum: num, pageSize: size }, silent))
    },
    { size: 5 },
  )

  return {
    type,
    list,
    selectType(chosen: number) {
      // Must come before the restart, because the loader reads `type` at the moment it runs.
      type.value = chosen
      page.scroller?.scrollTo(0, 0)
      return list.restart({ clear: true })
    },
  }
})
