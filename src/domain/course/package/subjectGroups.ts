import { groupedBy } from '@/util/groupedBy'
import type { MemberCourse } from '../courseInfo'

export interface SubjectGroup extends Pick<MemberCourse, 'subjectId' | 'subjectName'> {
  courses: MemberCourse[]
}

/** A package's courses by subject, the subjects in the order in which they first appear. */
export const subjectGroups = (members?: MemberCourse[] | null): SubjectGroup[] =>
  groupedBy(members ?? [], ({ subjectId }) => String(subjectId)).map(([, courses]) => {
    const { subjectId, subjectName } = courses[0]!
    return { subjectId, subjectName, courses }
  })
