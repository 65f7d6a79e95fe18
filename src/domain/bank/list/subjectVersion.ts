import { useRootStore } from '@/store'
import type { Id } from '@/store/types'

/** The edition of a self-study subject that the learner's region examines; empty for any other. */
export function subjectVersionOf(subjectId: Id | null) {
  const subjects = useRootStore().zkMajorData.children ?? []
  const subject = subjectId ? subjects.findLast((one) => one.subjectId == subjectId) : undefined
  return subject?.subjectVersionId ?? ''
}
