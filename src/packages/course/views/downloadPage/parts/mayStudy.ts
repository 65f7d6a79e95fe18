import { isGood } from '@/request/outcome/failure'
import { silent } from '@/request/school/calls'
import { useRootStore } from '@/store'
import type { Id } from '@/store/types'
import { loadData, selectReverseCourseRelevance } from '@/domain/course/courseApi'
import { ownsCourse } from '@/domain/course/courseRules'

/**
 * Whether the member owns a course, or another year's version that gives access to it. Undefined if
 * the school does not say.
 */
export async function mayStudy(courseId: Id) {
  const userId = useRootStore().uid
  const [course, versions] = await Promise.all([
    loadData({ courseId, userId }, silent),
    selectReverseCourseRelevance({ relCourseId: courseId, userId, isNew: true }, silent),
  ])
  if (ownsCourse(course.data) || versions.rows?.length) return true
  return isGood(course) && isGood(versions) ? false : undefined
}
