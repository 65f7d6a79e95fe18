/*
 * Supplies a page of course comments with the course record, the member's own comments, a paged
 * list of everybody's and a form. `load` fetches the first two, while the list fetches its pages
 * by itself and passes each total on to `total`. The form gets a callback that renews the member's
 * comments and the list together.
 */
import { ref } from 'vue'
import { usePagedList } from '@/request/load/usePagedList'
import { loadData } from '@/domain/course/courseApi'
import type { CourseComment } from '@/domain/course/remarks/types'
import { getMyComments } from '@/domain/course/remarks/calls'
import { useEvaluation } from '@/domain/course/remarks/useEvaluation'
import { definePageModule } from '@/platform/pages'
import { memberCall, silent } from '@/request/school/calls'
import { failureOf, isGood } from '@/request/outcome/failure'
import { loadable } from '@/request/load/loadable'
import { useRootStore } from '@/store'

const getCourseComment = memberCall<never, CourseComment>(
  '/api-pro/school/course/courseComment/list',
)

export const evaluateModule = definePageModule('evaluateModule', ({ query }) => {
  const store = useRootStore()
  const { courseId, activityId } = query
  // A function, so that each request reads the user id of that moment.
  const asked = () => ({ userId: store.uid, courseId })

  const info = loadable(() => loadData({ ...asked(), activityId }, silent))
  const summary = loadable(() => getMyComments(asked(), silent), {
    isEmpty: () => false,
    initial: {},
  })

  const total = ref(0)
  const list = usePagedList<CourseComment>(async ({ num, size }) => {
    const page = { pageNum: num, pageSize: size }
    const answer = await getCourseComment({ ...asked(), ...page }, silent)
    // The call hands back a bad answer as a value, so it has to be thrown for the list to see a
    // failure instead of an empty page.
    if (!isGood(answer)) throw failureOf(answer, '加載錯誤')
    total.value = Number(answer.total ?? 0)
    return { rows: answer.rows ?? [], total: total.value }
  })

  const form = useEvaluation(courseId, () => Promise.all([summary.load(), list.restart()]))

  function load() {
    // Not awaited: callers of `load` wait for the member's comments only.
    void info.load()
    return summary.load()
  }

  return { info, summary, total, list, form, load }
})
