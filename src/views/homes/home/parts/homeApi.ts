import type { LectureRow, NewsItem } from '@/components/cards/types'
import { open, own } from '@/request/calls'
import type { RequestFlags } from '@/request/school'
import type { RecordInfo } from '@/store/types'
import type { Banner, ContractRow, HomeTemplate, PracticeRecord } from './homeTypes'

export {
  getCourses,
  getTimeAxis,
  getTopTeacher,
  getZkCourses,
  selectLatelyLivelist,
} from '@/request/majorContent'

export const getBannerList = open<Banner[]>('/api-pro/school/org/getBanner')
export const getHotNews = open<NewsItem[]>('/api-pro/school/org/news/hot/list')
export const getFacesaleList = open<LectureRow[]>('/api-pro/school/course/tops')
export const getHomeTemplate = open<HomeTemplate>('/api-pro/school/org/getHomeTemplate')
export const getHomeTemplateById = own<HomeTemplate>('/api-pro/school/org/getPageInfo')

export { updateMemberMajor } from '@/request/memberMajors'
export const getSignContract = own<ContractRow[]>('/api-pro/school/member/getSignContract')
export const getEveryDayData = own<PracticeRecord>('/api-pro/exam/everyday/getData', 'POST')
export const knowledgeRecord = (majorId: unknown, flags?: RequestFlags) =>
  own<PracticeRecord>(`/api-pro/exam/know/KnowledgeRecord/${majorId ?? ''}`)({}, flags)

/** The video that the member watched last, on any device. */
export const getLastVideoLog = own<RecordInfo | null>('/api-pro/school/member/getLastVideoLog')
