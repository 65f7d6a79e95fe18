import { guestCall, memberCall } from '@/request/school/calls'
import { getCourses } from '@/domain/course/courseLists'
import type { RequestFlags } from '@/request/school/request'
import type { NewsItem } from '@/domain/news/types'
import type { Id, RecordInfo } from '@/store/types'
import type { ContractRow, HomeTemplate } from './homeTypes'

export { getBannerList } from '@/domain/banner/banners'
export { getTopTeacher } from '@/domain/teacher/topTeachers'
export { selectLatelyLivelist } from '@/domain/live/latelyLives'
export { getCourses }

/** Lectures held in a classroom. */
export const getFacesaleList = (asked: { userId?: Id }, flags?: RequestFlags) =>
  getCourses({ ...asked, courseType: 6 }, flags)

export const getHotNews = guestCall<NewsItem[]>('/api-pro/school/org/news/hot/list')
export const getHomeTemplate = guestCall<HomeTemplate>('/api-pro/school/org/getHomeTemplate')
export const getHomeTemplateById = memberCall<HomeTemplate>('/api-pro/school/org/getPageInfo')

export const getSignContract = memberCall<ContractRow[]>('/api-pro/school/member/getSignContract')

/** The video that the member watched last, on any device. */
export const getLastVideoLog = memberCall<RecordInfo | null>(
  '/api-pro/school/member/getLastVideoLog',
)
