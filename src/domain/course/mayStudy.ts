import { isGood } from '@/request/outcome/failure'
import { silent } from '@/request/school/calls'
import { useRootStore } from '@/store'
import type { Id } from '@/store/types'
import { loadData, selectReverseCourseRelevance } from './courseApi'

/**
 * Whether a course is the member's, or another year's version that is opens it. Nothing when the
 * school does not say.
 */
export async function mayStudy(courseId: Id) {
  const userId = useRootStore().uid
  const [course, versions] = await Promise.all([
    loadData({ courseId, userId }, silent),
    selectReverseCourseRelevance({ relCourseId: courseId, userId, isNew: true }, silent),
  ])
  if (course.data?.useStatus == 2 || versions.rows?.length) return true
  return isGood(course) && isGood(versions) ? false : undefined
}
