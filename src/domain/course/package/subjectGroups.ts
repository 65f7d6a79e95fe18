import { groupedBy } from '@/util/groupedBy'
import type { MemberCourse } from '../courseInfo'

export interface SubjectGroup extends Pick<MemberCourse, 'subjectId' | 'subjectName'> {
  courses: MemberCourse[]
}

/** Groups a package's courses by subject, in the order in which the subjects first appear. */
export const subjectGroups = (members?: MemberCourse[] | null): SubjectGroup[] =>
  groupedBy(members ?? [], ({ subjectId }) => String(subjectId)).map(([, courses]) => {
    const { subjectId, subjectName } = courses[0]!
    return { subjectId, subjectName, courses }
  })
