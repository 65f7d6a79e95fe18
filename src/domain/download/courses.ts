import type { CourseInfo } from '@/domain/course/records'
import { navigateTo, pagePath } from '@/platform/pages'
import { setStorage } from '@/platform/storage'
import { useRootStore } from '@/store'
import type { DownloadItem } from '@/store/types'
import { changeLists } from './lists'

/** The courses that have downloads, each with its chapters as they were at the last request. */
export const savedCourses = () => useRootStore().downloadCourseArr as CourseInfo[]

/** Of a package, give the course inside it: the one that its downloads name as `selectCourseId`. */
export function putCourseInDownloads(course: CourseInfo) {
  void changeLists((store) => {
    const courses = savedCourses()
    const at = courses.findIndex(({ courseId }) => courseId == course.courseId)
    store.setDownloadCourseArr(at < 0 ? [...courses, course] : courses.with(at, course))
  })
}

export function openDownloadChooser(
  course: CourseInfo,
  { courseId, selectCourseId }: Pick<DownloadItem, 'courseId' | 'selectCourseId'>,
) {
  setStorage('downCourseInfo', course)
  const chooser = '/packages/course/views/downloadPage/downloadCourse/downloadCourse'
  return navigateTo(pagePath(chooser, { courseId, selectCourseId }))
}
