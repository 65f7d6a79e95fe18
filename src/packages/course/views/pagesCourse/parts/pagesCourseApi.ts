import type { CourseRow } from '@/domain/course/types'
import { memberCall } from '@/request/school/calls'
import type { Id } from '@/store/types'

export interface HandoutType {
  typeId: Id
  title: string
}

interface Sized {
  size?: Id | null
  sizeUnit?: string | null
}

/** Files that learners claim or buy together. */
export interface HandoutSet
  extends
    Sized,
    Pick<CourseRow, 'courseId' | 'goodsId' | 'isFreeGet' | 'salePrice' | 'primaryPrice'> {
  goodsName: string
  /** The number of downloads. */
  down?: Id | null
  /** Present only if the member owns it. */
  userId?: Id | null
  /** 1 if the member has claimed it. */
  freeGetStatus?: Id | null
}

export interface HandoutFile extends Sized {
  materialId: Id
  materialName: string
  downnum?: Id | null
  /** A JSON list. Its first entry has the file's `link`. */
  helpFile?: string | null
}

const material = '/api-pro/school/course/material'

export const getTypes = memberCall<HandoutType[]>(`${material}/getTypes`)
export const getPagesByTypeId = memberCall<HandoutSet[]>(`${material}/getMaterialsByTypeId`)
export const getPagesFiles = memberCall<HandoutFile[]>(`${material}/getMaterialFiles`)
export const getMyPages = memberCall<HandoutSet[]>('/api-pro/school/member/material/getMyMaterials')
