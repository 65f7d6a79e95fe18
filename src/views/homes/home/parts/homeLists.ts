/*
 * Builds the lists of the home tab as separate loadables, so that one can load, fail or be cleared
 * without the others. The loaders are passed as functions, which read the user id from the store
 * when they run. The course lists share a wrapper that asks nothing while `awaitsRegion` holds.
 */
import { getCourses } from '@/domain/course/courseLists'
import type { LectureRow } from '@/domain/course/types'
import { nextExam } from '@/domain/exam/nextExam'
import { selectLatelyLivelist } from '@/domain/live/latelyLives'
import { awaitsRegion } from '@/domain/major/awaitsRegion'
import { getTopTeacher } from '@/domain/teacher/topTeachers'
import { silent } from '@/request/school/calls'
import { loadable, nothingToAsk } from '@/request/load/loadable'
import { useRootStore } from '@/store'
import { getHotNews } from './homeApi'

/**
 * Up to 20 lives are asked for, of which `read` keeps the first six.
 */
const mostLives = 6

/** The lists of the templates, for the current major. */
export function homeLists() {
  const store = useRootStore()
  // Reads the major on each call; a value taken once here would keep asking for the old major
  // after a change.
  const ofMajor = (asked: object) => ({ ...asked, majorId: store.curMajorId })

  const courses = (ask: () => ReturnType<typeof getCourses>) =>
    loadable<LectureRow[]>(() => (awaitsRegion() ? nothingToAsk() : ask()), { initial: [] })
  /**
   * 1 for basic classes, 5 for combined classes. Without a type, these are the top courses of all
   * types.
   */
  const topCourses = (courseType?: 1 | 5) =>
    courses(() => getCourses({ courseType, homePage: 1 }, silent))
  /** Lectures in a classroom. */
  const getFacesaleList = () => getCourses({ userId: store.uid, courseType: 6 }, silent)

  return {
    liveList: loadable(
      () => selectLatelyLivelist(ofMajor({ userId: store.uid, topSize: 20 }), silent),
      { initial: [], read: ({ rows }) => rows?.slice(0, mostLives) },
    ),
    timeAxis: nextExam(),
    courseList: topCourses(),
    basicsList: topCourses(1),
    mealList: topCourses(5),
    facesales: courses(getFacesaleList),
    hotNewsList: loadable(() => getHotNews(ofMajor({ pageSize: 3 }), silent), { initial: [] }),
    teacherList: loadable(() => getTopTeacher(ofMajor({ pageSize: 3 }), silent), {
      initial: [],
    }),
  }
}
