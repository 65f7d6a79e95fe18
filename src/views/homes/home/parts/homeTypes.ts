import type { FavorMajor, Id, MajorItem, ZkMajor } from '@/store/types'

/** The template and the colours that the school has chosen. */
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
