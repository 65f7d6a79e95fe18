import type { NewsItem } from '@/components/cards/types'
import { open, own } from '@/request/calls'
import type { Id } from '@/store/types'
import type { GuideItem } from './guideTree'

/** What the school tells of the next exam of a major, in one region or in all of them. */
export interface TimeAxis {
  year?: Id
  majorName?: string
  startTime?: string
  overTime?: string
  signUpTime?: string
  zkzTime?: string
  examTime?: string
  selectScoreTime?: string
  getCardTime?: string
  timeAxisItemList?: GuideItem[] | null
}

export interface NewsType {
  newsTypeId: Id
  typeName: string
}

export interface Province {
  dictLabel: string
}

export const getTimeAxis = open<TimeAxis[]>('/api-pro/school/org/getTimeAxis')
export const getNowsType = own<NewsType[]>('/api-pro/school/org/news/type/list')
export const getProvinces = own<Province[]>('/api-pro/common/selectDictDataByType')
export const newsList = open<unknown, NewsItem>('/api-pro/school/org/news/list')
