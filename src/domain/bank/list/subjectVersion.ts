import { useRootStore } from '@/store'
import type { Id } from '@/store/types'

/**
 * The edition of a self-study subject on which the learner's region sets its exams. Empty for other
 * subjects.
 */
export function subjectVersionOf(subjectId: Id | null) {
  const subjects = useRootStore().zkMajorData.children ?? []
  const subject = subjectId ? subjects.findLast((one) => one.subjectId == subjectId) : undefined
  return subject?.subjectVersionId ?? ''
}
