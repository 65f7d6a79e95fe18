import type { CourseRow, LectureRow, LiveRow, NewsItem, Teacher } from '@/components/cards/types'
import { getStorage } from '@/platform/storage'
import { filled } from '@/request/filled'
import { nextExam } from '@/request/majorContent'
import { useRootStore } from '@/store'
import * as api from './homeApi'
import type { Banner, ExamDate } from './homeTypes'

const quiet = { noLoading: true }
const mostLives = 6

/** 1 basic classes, 5 combined classes; without one, the top courses of every type. */
export type CourseType = 1 | 5

/** What the templates list, and the requests that fill it for the major in use. */
export function homeLists() {
  const store = useRootStore()
  const [bannerList, fillBanners, , bannersOutcome] = filled<Banner[]>([])
  const [courseList, fillCourses, , coursesOutcome] = filled<CourseRow[]>([])
  const [basicsList, fillBasics] = filled<CourseRow[]>([])
  const [mealList, fillMeals] = filled<CourseRow[]>([])
  const [liveList, fillLives, , livesOutcome] = filled<LiveRow[]>([])
  const [facesales, fillLectures] = filled<LectureRow[]>([])
  const [hotNewsList, fillNews] = filled<NewsItem[]>([])
  const [teacherList, fillTeachers] = filled<Teacher[]>([])
  const [timeAxis, fillExamDate] = filled<ExamDate>({})

  const fillOf = (type?: CourseType) =>
    type === 1 ? fillBasics : type === 5 ? fillMeals : fillCourses
  const list = <Row>(answer: { data?: Row[] }) => answer.data ?? []
  const place = () => ({ orgDeptId: store.orgDeptId, userId: store.userInfo.userId })
  const storedMajor = () => getStorage('curMajorId')

  return {
    bannerList,
    courseList,
    basicsList,
    mealList,
    liveList,
    facesales,
    hotNewsList,
    teacherList,
    timeAxis,
    bannersOutcome,
    livesOutcome,
    coursesOutcome,

    async getBannerList() {
      const data = { userId: store.userInfo.userId ?? '', dictCode: 1, clientType: '0' }
      await fillBanners(api.getBannerList(data, quiet), list)
    },

    async getCourses(type?: CourseType) {
      const { orgDeptId } = store
      const data = { orgDeptId, majorId: storedMajor(), courseType: type, homePage: 1 }
      await fillOf(type)(api.getCourses(data, quiet), list)
    },

    async getZkCourses(type?: CourseType) {
      const regionCategoryId = store.zkMajorData.majorId
      // Nothing is on its way then.
      if (!regionCategoryId) return void (coursesOutcome.value = 'filled')
      const { orgDeptId } = store
      const data = { orgDeptId, regionCategoryId, courseType: type, homePage: 1 }
      await fillOf(type)(api.getZkCourses(data, quiet), list)
    },

    selectLatelyLivelist() {
      const data = { userId: store.userInfo.userId, topSize: 20, majorId: store.curMajorId }
      return fillLives(api.selectLatelyLivelist(data), ({ rows }) =>
        (rows ?? []).slice(0, mostLives),
      )
    },

    async getFacesaleList() {
      if (store.isZk) {
        const regionCategoryId = store.zkMajorData.majorId
        if (!regionCategoryId) return
        const data = { ...place(), regionCategoryId, courseType: 6 }
        await fillLectures(api.getZkCourses(data, quiet), list)
      } else {
        const data = { ...place(), majorId: store.curMajorId, courseType: 6 }
        await fillLectures(api.getFacesaleList(data, quiet), list)
      }
    },

    async getTimeAxis() {
      await fillExamDate(api.getTimeAxis({ majorId: store.curMajorId }, quiet), nextExam)
    },

    async getHotNews() {
      await fillNews(api.getHotNews({ majorId: storedMajor(), pageSize: 3 }, quiet), list)
    },

    async getTopTeacher() {
      await fillTeachers(api.getTopTeacher({ majorId: storedMajor(), pageSize: 3 }, quiet), list)
    },
  }
}
