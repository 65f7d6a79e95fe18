import { quiet } from '@/request/calls'
import { loadable } from '@/request/heldAnswer'
import { awaitsRegion } from '@/domain/major/awaitsRegion'
import { nextExam, type ExamDate } from '@/domain/exam/timeAxis'
import type { CourseRow, LectureRow } from '@/domain/course/types'
import type { LiveRow } from '@/domain/live/types'
import type { NewsItem } from '@/domain/news/types'
import type { Teacher } from '@/domain/teacher/types'
import { useRootStore } from '@/store'
import * as api from './homeApi'
import type { Banner } from './homeTypes'

const mostLives = 6

/** 1 basic classes, 5 combined classes; without one, the top courses of every type. */
type CourseType = 1 | 5

/** What the templates list, and the requests that fill it for the major in use. */
export function homeLists() {
  const store = useRootStore()
  const banners = loadable<Banner[]>([])
  const courses = loadable<CourseRow[]>([])
  const basics = loadable<CourseRow[]>([])
  const meals = loadable<CourseRow[]>([])
  const lives = loadable<LiveRow[]>([])
  const lectures = loadable<LectureRow[]>([])
  const news = loadable<NewsItem[]>([])
  const teachers = loadable<Teacher[]>([])
  const exam = loadable<ExamDate>({})

  const coursesOf = (type?: CourseType) => (type === 1 ? basics : type === 5 ? meals : courses)
  const ofMajor = () => ({ majorId: store.curMajorId })

  return {
    bannerList: banners.content,
    courseList: courses.content,
    basicsList: basics.content,
    mealList: meals.content,
    liveList: lives.content,
    facesales: lectures.content,
    hotNewsList: news.content,
    teacherList: teachers.content,
    timeAxis: exam.content,
    bannersOutcome: banners.outcome,
    livesOutcome: lives.outcome,
    coursesOutcome: courses.outcome,

    async getBannerList() {
      const asked = { userId: store.userInfo.userId ?? '', dictCode: 1, clientType: '0' }
      await banners.load(api.getBannerList(asked, quiet))
      // The largest picture of the first screen is fetched while that is still being drawn.
      const [first] = banners.content.value
      if (first) new Image().src = first.blannerUrl
    },

    async getCourses(type?: CourseType) {
      // Nothing is on its way then.
      if (awaitsRegion()) return void (courses.outcome.value = 'filled')
      await coursesOf(type).load(api.getCourses({ courseType: type, homePage: 1 }, quiet))
    },

    selectLatelyLivelist() {
      const asked = { userId: store.userInfo.userId, topSize: 20, ...ofMajor() }
      return lives.load(api.selectLatelyLivelist(asked), ({ rows }) =>
        (rows ?? []).slice(0, mostLives),
      )
    },

    async getFacesaleList() {
      if (awaitsRegion()) return
      const { userId } = store.userInfo
      await lectures.load(api.getFacesaleList({ userId }, quiet))
    },

    async getTimeAxis() {
      await exam.load(api.getTimeAxis(ofMajor(), quiet), nextExam)
    },

    async getHotNews() {
      await news.load(api.getHotNews({ ...ofMajor(), pageSize: 3 }, quiet))
    },

    async getTopTeacher() {
      await teachers.load(api.getTopTeacher({ ...ofMajor(), pageSize: 3 }, quiet))
    },
  }
}
