import { guestCall, memberCall } from '@/request/calls'
import { getCourses } from '@/domain/course/courseLists'
import type { RequestFlags } from '@/request/school'
import type { NewsItem } from '@/domain/news/types'
import type { Id, RecordInfo } from '@/store/types'
import type { Banner, ContractRow, HomeTemplate, PracticeRecord } from './homeTypes'

export { getTimeAxis } from '@/domain/exam/timeAxis'
export { getTopTeacher } from '@/domain/teacher/topTeachers'
export { selectLatelyLivelist } from '@/domain/live/latelyLives'
export { getCourses }

/** Lectures held in a classroom. */
export const getFacesaleList = (asked: { userId?: Id }, flags?: RequestFlags) =>
  getCourses({ ...asked, courseType: 6 }, flags)

export const getBannerList = guestCall<Banner[]>('/api-pro/school/org/getBanner')
export const getHotNews = guestCall<NewsItem[]>('/api-pro/school/org/news/hot/list')
export const getHomeTemplate = guestCall<HomeTemplate>('/api-pro/school/org/getHomeTemplate')
export const getHomeTemplateById = memberCall<HomeTemplate>('/api-pro/school/org/getPageInfo')

export const getSignContract = memberCall<ContractRow[]>('/api-pro/school/member/getSignContract')
export const getEveryDayData = memberCall<PracticeRecord>('/api-pro/exam/everyday/getData', 'POST')
export const knowledgeRecord = (majorId: unknown, flags?: RequestFlags) =>
  memberCall<PracticeRecord>(`/api-pro/exam/know/KnowledgeRecord/${majorId ?? ''}`)({}, flags)

/** The video that the member watched last, on any device. */
export const getLastVideoLog = memberCall<RecordInfo | null>(
  '/api-pro/school/member/getLastVideoLog',
)
