/*
 * Pages through the member's courses, narrowed by tab and by subject or major, next to their
 * learning statistics. Nothing in this module watches the tab or the query, so whoever changes
 * them must also reload the list.
 */
import { ref } from 'vue'
import { usePagedList } from '@/request/load/usePagedList'
import { getMyCourse } from '@/domain/course/courseApi'
import type { MyCourse } from '@/domain/course/types'
import { courseTypeOf, type CourseTab } from '@/domain/study/myCourses'
import { learningStatistics } from '@/domain/study/statistics'
import { weekEnding } from '@/domain/study/week'
import { definePageModule } from '@/platform/pages'
import { silent } from '@/request/school/calls'
import { rowsOf } from '@/request/load/rowsOf'
import { useRootStore } from '@/store'
import type { Id } from '@/store/types'

export const myCourseModule = definePageModule('myCourseModule', (page) => {
  const store = useRootStore()
  const active = ref<CourseTab>(page.query.active === '0' ? 0 : -1)
  /** At most one of the two. */
  const query = ref<{ majorId?: Id; subjectId?: Id }>({})

  // Passed as a function, so the week follows the time of the call and not the time when the page
  // was opened.
  const learningInfo = learningStatistics(() => weekEnding(Date.now()))
  const list = usePagedList<MyCourse>(
    async ({ num, size }) => {
      if (!store.isLogin) return []
      // Built for each request, so the next page of rows uses the tab and query of that moment.
      const narrowed = { ...query.value, courseType: courseTypeOf(active.value) }
      return rowsOf(
        getMyCourse({ pageNum: num, pageSize: size, userId: store.uid, ...narrowed }, silent),
      )
    },
    { besides: [learningInfo] },
  )

  return { active, query, list, learningInfo }
})
