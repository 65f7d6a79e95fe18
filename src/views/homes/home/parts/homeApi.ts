import { request, type RequestFlags } from '@/request/school'
import type { CourseRow, LectureRow, LiveRow, NewsItem, Teacher } from '@/components/cards/types'
import type { RecordInfo } from '@/store/types'
import type { Banner, ContractRow, ExamDate, HomeTemplate, PracticeRecord } from './homeTypes'

type Parameters = Record<string, unknown>

/** A call that anybody may make: it goes without the token. */
const open =
  <Data, Row = unknown>(path: string) =>
  (data: Parameters, flags?: RequestFlags) =>
    request<Data, Row>(path, { data }, { ...flags, noCheckAuth: true })

const own =
  <Data>(path: string, method = 'GET') =>
  (data: Parameters, flags?: RequestFlags) =>
    request<Data>(path, { method, data }, flags)

export const getBannerList = open<Banner[]>('/api-pro/school/org/getBanner')
export const getHotNews = open<NewsItem[]>('/api-pro/school/org/news/hot/list')
export const getCourses = open<CourseRow[]>('/api-pro/school/course/tops')
export const getZkCourses = own<CourseRow[]>('/api-pro/school/course/zk/tops')
export const getTopTeacher = open<Teacher[]>('/api-pro/school/teacher/top/list')
export const getFacesaleList = open<LectureRow[]>('/api-pro/school/course/tops')
export const getTimeAxis = open<ExamDate[]>('/api-pro/school/org/getTimeAxis')
export const getHomeTemplate = open<HomeTemplate>('/api-pro/school/org/getHomeTemplate')
export const getHomeTemplateById = own<HomeTemplate>('/api-pro/school/org/getPageInfo')
export const selectLatelyLivelist = open<unknown, LiveRow>(
  '/api-pro/school/course/selectLatelyLiveList',
)

export { updateMemberMajor } from '@/request/memberMajors'
export const getSignContract = own<ContractRow[]>('/api-pro/school/member/getSignContract')
export const getEveryDayData = own<PracticeRecord>('/api-pro/exam/everyday/getData', 'POST')
export const knowledgeRecord = (majorId: unknown, flags?: RequestFlags) =>
  own<PracticeRecord>(`/api-pro/exam/know/KnowledgeRecord/${majorId ?? ''}`)({}, flags)

/** The video that the member watched last, on any device. */
export const getLastVideoLog = own<RecordInfo | null>('/api-pro/school/member/getLastVideoLog')
