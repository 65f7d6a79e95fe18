/*
 * Keeps the paged list of watched lessons for the current subject. A change of subject empties the
 * list and starts it again from the top, while a return to the page only refreshes it after a
 * short wait.
 */
import { onScopeDispose, watch } from 'vue'
import { usePagedList } from '@/request/load/usePagedList'
import type { VideoLog } from '@/domain/learning/records/videoLog'
import type { CourseRow } from '@/domain/course/types'
import { definePageModule } from '@/platform/pages'
import { memberCall, silent } from '@/request/school/calls'
import { rowsOf } from '@/request/load/rowsOf'
import { useRootStore } from '@/store'
import type { Id } from '@/store/types'
import { debounce } from '@/util/debounce'

export interface LectureRecord extends VideoLog, CourseRow {
  /** The package in which the learner watched it. */
  mealId?: Id | null
  moduleName?: string | null
  createTime?: string | null
}

const loadData = memberCall<never, LectureRecord>('/api-pro/school/member/videoLog/queryVideoLog')

/** How long to wait for the play page's last record when the learner comes back. */
const lastRecordTime = 500

export const lectureRecordModule = definePageModule('lectureRecordModule', (page) => {
  const store = useRootStore()
  // Turns every empty value into null, for the request as well as for the watch, so a change from
  // one empty value to another does not restart the list.
  const subjectId = () => store.curSubject.value || null

  const list = usePagedList<LectureRecord>(async ({ num, size }) => {
    // A signed-out visitor gets an empty page of rows without a request.
    if (!store.isLogin) return []
    const asked = { userId: store.uid, subjectId: subjectId(), pageNum: num, pageSize: size }
    return rowsOf(loadData(asked, silent))
  })
  watch(subjectId, () => {
    page.scroller?.scrollTo(0, 0)
    return list.restart({ clear: true })
  })

  const renewSoon = debounce(list.refresh, lastRecordTime)
  onScopeDispose(renewSoon.cancel)
  let isFirst = true

  return {
    list,
    renewOnReturn() {
      // The first call only clears the flag. From the second call on, a refresh follows after 500
      // milliseconds.
      if (!isFirst) renewSoon()
      isFirst = false
    },
  }
})
