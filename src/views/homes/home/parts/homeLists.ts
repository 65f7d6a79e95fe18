import type { LectureRow } from '@/domain/course/types'
import { nextExam } from '@/domain/exam/timeAxis'
import { awaitsRegion } from '@/domain/major/awaitsRegion'
import { silent } from '@/request/school/calls'
import { loadable, nothingToAsk } from '@/request/load/loadable'
import { useRootStore } from '@/store'
import * as api from './homeApi'

const mostLives = 6

/** What the templates list for the major in use. */
export function homeLists() {
  const store = useRootStore()
  const ofMajor = (asked: object) => ({ ...asked, majorId: store.curMajorId })

  const courses = (ask: () => ReturnType<typeof api.getCourses>) =>
    loadable<LectureRow[]>(() => (awaitsRegion() ? nothingToAsk() : ask()), { initial: [] })
  /** 1 basic classes, 5 combined classes; without a type, the top courses of all. */
  const topCourses = (courseType?: 1 | 5) =>
    courses(() => api.getCourses({ courseType, homePage: 1 }, silent))

  return {
    liveList: loadable(
      () => api.selectLatelyLivelist(ofMajor({ userId: store.uid, topSize: 20 }), silent),
      { initial: [], read: ({ rows }) => rows?.slice(0, mostLives) },
    ),
    timeAxis: nextExam(),
    courseList: topCourses(),
    basicsList: topCourses(1),
    mealList: topCourses(5),
    facesales: courses(() => api.getFacesaleList({ userId: store.uid }, silent)),
    hotNewsList: loadable(() => api.getHotNews(ofMajor({ pageSize: 3 }), silent), { initial: [] }),
    teacherList: loadable(() => api.getTopTeacher(ofMajor({ pageSize: 3 }), silent), {
      initial: [],
    }),
  }
}
