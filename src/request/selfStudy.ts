import type { Position } from '@/platform/location'
import type { Id, SubjectItem } from '@/store/types'
import { request, type RequestFlags } from './school'

/** Regions, in them exam types, in them groups of specialties. */
export interface ZkTreeNode {
  label: string
  value: Id
  children?: ZkTreeNode[]
}

const get = <Data>(path: string, data: object, flags?: RequestFlags) =>
  request<Data>(path, { data: { ...data } }, flags)

export const zKGetMajorTree = (flags?: RequestFlags) =>
  get<ZkTreeNode[]>('/api-pro/school/org/zk/getMajorTree', {}, flags)

/** The specialties of a group; the service calls the group a region. */
export const zKGetZkSpecialty = (data: { regionId: Id }, flags?: RequestFlags) =>
  get<{ majorId: Id; majorName: string; specialtyId: Id }[]>(
    '/api-pro/school/org/zk/getZkSpecialty',
    data,
    flags,
  )

export const zKGetZkSubject = (data: { regionCategoryId: unknown }, flags?: RequestFlags) =>
  get<{ subjectId: Id; subjectName: string }[]>('/api-pro/school/org/zk/getZkSubject', data, flags)

/** The province that a position lies in. */
export const getAddressInfoByLngAndLat = (position: Position, flags?: RequestFlags) =>
  get<{ province: string }>('/api-pro/common/getAddressInfoByLngAndLat', position, flags)

export const asSubjects = (subjects: { subjectId: Id; subjectName: string }[]): SubjectItem[] =>
  subjects.map((subject) => ({
    ...subject,
    value: subject.subjectId,
    label: subject.subjectName,
  }))
