import type { FavorMajor, Id, MajorItem, ZkMajor } from '@/store/types'

/** Which template the school has chosen, and in which colours. */
export interface HomeTemplate {
  pageUrl?: string
  themeColor?: string
}

/** A major of the dictionary or a favourite. Only self-study majors have a `specialtyId`. */
export type MajorChip = Pick<MajorItem, 'value' | 'label'> & Partial<FavorMajor> & ZkMajor

export interface ContractRow {
  recordId: Id
  contractId: Id
  templateId: Id
}
