import { memberCall } from '@/request/school/calls'
import type { Id } from '@/store/types'

interface NewsType {
  newsTypeId: Id
  typeName: string
}

interface Province {
  dictLabel: string
}

export const getNowsType = memberCall<NewsType[]>('/api-pro/school/org/news/type/list')
export const getProvinces = memberCall<Province[]>('/api-pro/common/selectDictDataByType')
