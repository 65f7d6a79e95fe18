import type { MemberCourse } from '../courseInfo'

export interface SubjectGroup extends Pick<MemberCourse, 'subjectId' | 'subjectName'> {
  courses: MemberCourse[]
}

/** A package's courses by subject, the subjects in the order in which they first appear. */
export function subjectGroups(members?: MemberCourse[] | null): SubjectGroup[] {
  const groups = new Map<string, SubjectGroup>()
  for (const course of members ?? []) {
    const { subjectId, subjectName } = course
    const key = String(subjectId)
    if (!groups.has(key)) groups.set(key, { subjectId, subjectName, courses: [] })
    groups.get(key)!.courses.push(course)
  }
  return [...groups.values()]
}
