/*
 * Keeps two separate lists of live classes, the recent ones and all of them, and the tab that
 * chooses between them. The recent ones depend on the learner's major and subject and come in one
 * answer, while the others are requested page by page.
 */
import { ref } from 'vue'
import { usePagedList } from '@/request/load/usePagedList'
import { definePageModule } from '@/platform/pages'
import { silent } from '@/request/school/calls'
import { getCourseList, subjectInUse } from '@/domain/course/courseLists'
import { selectLatelyLivelist } from '@/domain/live/latelyLives'
import { rowsOf } from '@/request/load/rowsOf'
import type { LiveRow } from '@/domain/live/types'
import { useRootStore } from '@/store'

export const recent = 0
export const all = 1

export const liveModule = definePageModule('liveModule', (page) => {
  const store = useRootStore()
  // The loose comparison accepts 1 as text or number; any other index, or none, opens the recent
  // ones.
  const tabIndex = ref(page.query.index == '1' ? all : recent)

  /** The service sends them all at once. */
  const recentLive = usePagedList<LiveRow>(
    () => {
      // The ids are read at each request, so a new major or subject counts from the next load on.
      const asked = { userId: store.uid, majorId: store.curMajorId, subjectId: subjectInUse() }
      return rowsOf(selectLatelyLivelist(asked, silent))
    },
    { size: Infinity },
  )

  const allLive = usePagedList<LiveRow>(({ num, size }) =>
    rowsOf(getCourseList({ pageNum: num, pageSize: size, courseType: 2 }, silent)),
  )

  return {
    tabIndex,
    recentLive,
    allLive,
    // Switches the view and scrolls up, but loads neither list.
    selectTab(index: number) {
      tabIndex.value = index
      page.scroller?.scrollTo(0, 0)
    },
  }
})
