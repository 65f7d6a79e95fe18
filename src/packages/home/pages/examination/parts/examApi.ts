/*
 * Requests news types by their parent; `examinationModule` passes 0 for the top level.
 */
import { memberCall } from '@/request/school/calls'
import type { Id } from '@/store/types'

interface NewsType {
  newsTypeId: Id
  typeName: string
}

export const getNowsType = memberCall<NewsType[]>('/api-pro/school/org/news/type/list')
