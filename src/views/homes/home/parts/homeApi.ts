/*
 * Binds the service paths of the home tab to typed request functions, some built with `guestCall`
 * and the others with `memberCall`. Callers pass the query and a mode such as `silent`, then read
 * `code` and `data`.
 */
import { guestCall, memberCall } from '@/request/school/calls'
import type { NewsItem } from '@/domain/news/types'
import type { RecordInfo } from '@/store/types'
import type { ContractRow, HomeTemplate } from './homeTypes'

export const getHotNews = guestCall<NewsItem[]>('/api-pro/school/org/news/hot/list')
export const getHomeTemplate = guestCall<HomeTemplate>('/api-pro/school/org/getHomeTemplate')
export const getHomeTemplateById = memberCall<HomeTemplate>('/api-pro/school/org/getPageInfo')

export const getSignContract = memberCall<ContractRow[]>('/api-pro/school/member/getSignContract')

/** The video that the member watched last, on any device. */
export const getLastVideoLog = memberCall<RecordInfo | null>(
  '/api-pro/school/member/getLastVideoLog',
)
