/*
 * Feeds a list of lectures, five to a page. The page's `action` query picks the source once, when
 * the module is set up: "1" lists the member's own lectures, anything else the general course
 * list.
 */
import { usePagedList, type ListPage } from '@/request/load/usePagedList'
import { getMyCourse } from '@/domain/course/courseApi'
import { getCourseList, subjectInUse } from '@/domain/course/courseLists'
import type { LectureRow } from '@/domain/course/types'
import { definePageModule } from '@/platform/pages'
import { silent } from '@/request/school/calls'
import { rowsOf } from '@/request/load/rowsOf'
import { useRootStore } from '@/store'

const lectures = 6

export const faceListModule = definePageModule('faceListModule', ({ query }) => {
  const store = useRootStore()
  const isOwn = query.action === '1'

  async function getLectures({ num, size }: ListPage) {
    // A guest gets an empty list without a request, whichever source the page uses.
    if (!store.isLogin) return []
    const asked = { pageNum: num, pageSize: size, courseType: lectures } as const
    if (!isOwn) return rowsOf(getCourseList(asked, silent))
    // Read for each page of the list, so a change of major counts from the next request on.
    const own = { userId: store.uid, majorId: store.curMajorId, subjectId: subjectInUse() }
    return rowsOf(getMyCourse({ ...asked, ...own }, silent))
  }

  return { isOwn, list: usePagedList<LectureRow>(getLectures, { size: 5 }) }
})
