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

/** Files that are claimed or bought together. */
export interface HandoutSet
  extends
    Sized,
    Pick<CourseRow, 'courseId' | 'goodsId' | 'isFreeGet' | 'salePrice' | 'primaryPrice'> {
  goodsName: string
  /** How often it was downloaded. */
  down?: Id | null
  /** Given when the member owns it. */
  userId?: Id | null
  /** 1 once it has been claimed. */
  freeGetStatus?: Id | null
}

export interface HandoutFile extends Sized {
  materialId: Id
  materialName: string
  downnum?: Id | null
  /** A list in JSON, whose first entry has the file's `link`. */
  helpFile?: string | null
}

const material = '/api-pro/school/course/material'

export const getTypes = memberCall<HandoutType[]>(`${material}/getTypes`)
export const getPagesByTypeId = memberCall<HandoutSet[]>(`${material}/getMaterialsByTypeId`)
export const getPagesFiles = memberCall<HandoutFile[]>(`${material}/getMaterialFiles`)
export const getMyPages = memberCall<HandoutSet[]>('/api-pro/school/member/material/getMyMaterials')
