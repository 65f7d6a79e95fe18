import type { Id, SubjectItem } from '@/store/types'
import { memberCall } from '@/request/school/calls'

/** Regions, which contain exam types, which contain groups of specialties. */
export interface ZkTreeNode {
  label: string
  value: Id
  children?: ZkTreeNode[]
}

export const zKGetMajorTree = memberCall<ZkTreeNode[]>('/api-pro/school/org/zk/getMajorTree')

interface Specialty {
  majorId: Id
  majorName: string
  specialtyId: Id
}

/** The specialties of a group. The service calls the group a region. */
export const zKGetZkSpecialty = memberCall<Specialty[], unknown, { regionId: Id }>(
  '/api-pro/school/org/zk/getZkSpecialty',
)

interface Subject {
  subjectId: Id
  subjectName: string
}

export const zKGetZkSubject = memberCall<Subject[]>('/api-pro/school/org/zk/getZkSubject')

export const asSubjects = (subjects: Subject[]): SubjectItem[] =>
  subjects.map((subject) => ({
    ...subject,
    value: subject.subjectId,
    label: subject.subjectName,
  }))
