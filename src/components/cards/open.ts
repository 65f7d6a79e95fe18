/*
 * Builds the paths of the course, teacher and news pages from list rows and opens them. Ids and
 * short fields travel in the path, while the text of a news item goes through storage.
 */
import { navigateTo, pagePath } from '@/platform/pages'
import { setStorage } from '@/platform/storage'
import type { CourseRow, NewsItem, Teacher } from '@/request/types'

export const coursePath = ({ courseId, goodsId }: Pick<CourseRow, 'courseId' | 'goodsId'>) =>
  pagePath('/packages/course/views/courseInfo/courseInfo', { id: courseId, goodsId })

export const openCourse = (row: Pick<CourseRow, 'courseId' | 'goodsId'>) =>
  navigateTo(coursePath(row))

export const openTeacher = ({ teacherId }: Pick<Teacher, 'teacherId'>) =>
  navigateTo(pagePath('/packages/home/pages/teacherInfo/teacherInfo', { teacherId }))

export function openNews({ newsId, title, createTime, readNum, remark }: NewsItem) {
  // Stored before the page opens, so that it can be read there. An item without text stores an
  // empty string, or the text of the previous item would remain.
  setStorage('news-detail', remark ?? '')
  return navigateTo(
    pagePath('/packages/home/pages/newsDetail/newsDetail', {
      newsId,
      title,
      time: createTime,
      number: readNum,
    }),
  )
}
