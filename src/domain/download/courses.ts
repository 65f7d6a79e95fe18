import type { CourseInfo } from '@/domain/course/courseInfo'
import { isPackage } from '@/domain/course/courseRules'
import { navigateTo, pagePath } from '@/platform/pages'
import { attempt } from '@/platform/storage/attempt'
import { useRootStore } from '@/store'
import type { DownloadItem, Id } from '@/store/types'
import { changeLists } from './lists'
import { states } from './states'

/** The courses with downloads, each with its chapters as of the last request. */
export const savedCourses = () => useRootStore().downloadCourseArr as CourseInfo[]

/** For a package, pass the course inside it, which its downloads name as `selectCourseId`. */
export function putCourseInDownloads(course: CourseInfo) {
  void changeLists((store) => {
    const courses = savedCourses()
    const at = courses.findIndex(({ courseId }) => courseId == course.courseId)
    store.setDownloadCourseArr(at < 0 ? [...courses, course] : courses.with(at, course))
  })
}

/**
 * A course stays while it has a record, saved or in the queue. Otherwise its files would be
 * invisible.
 */
export const dropEmptyCourses = (ids: Id[]) =>
  changeLists((store) => {
    const unfinished = store.downloadingArr.filter(
      ({ downloadStatus }) => downloadStatus !== states.saved,
    )
    const records = [...store.downloadArr, ...unfinished]
    const stays = ({ courseId }: CourseInfo) =>
      !ids.some((id) => id == courseId) || records.some((item) => item.selectCourseId == courseId)
    store.setDownloadCourseArr(savedCourses().filter(stays))
  })

/**
 * The storage key under which the offline player remembers the member's last chapter of a course.
 */
export const lastChapterKey = (courseId: Id) =>
  `payCourseChapterId${courseId}/${useRootStore().uid ?? ''}`

type Place = Pick<DownloadItem, 'courseId' | 'selectCourseId'>

/** The package through which a lesson was saved, if any. */
export const mealOf = ({ courseId, selectCourseId }: Place) =>
  courseId == selectCourseId ? undefined : courseId

/**
 * The list of the chooser belongs to its window, because another window may have opened it for
 * another course.
 */
const chooserKey = 'downCourseInfo'

export function openDownloadChooser(course: CourseInfo, { courseId, selectCourseId }: Place) {
  const chosen = JSON.stringify({ courseId, selectCourseId, course })
  attempt(() => sessionStorage.setItem(chooserKey, chosen))
  const chooser = '/packages/course/views/downloadPage/downloadCourse/downloadCourse'
  return navigateTo(pagePath(chooser, { courseId, selectCourseId }))
}

/** The course for which the chooser was opened. For a package, the one inside it. */
export function chosenCourse({ courseId, selectCourseId }: Place): CourseInfo | undefined {
  const chosen = attempt(() => JSON.parse(sessionStorage.getItem(chooserKey)!)) as
    (Place & { course: CourseInfo }) | null | undefined
  if (chosen?.courseId != courseId || chosen.selectCourseId != selectCourseId) return undefined
  const stored = chosen.course
  if (!isPackage(stored)) return stored
  const inside = stored.courses?.find(({ courseId }) => courseId == selectCourseId)
  return { ...(inside ?? { ...stored, courseId: selectCourseId }), chapters: stored.chapters }
}
