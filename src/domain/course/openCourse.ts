import { navigateTo, pagePath } from '@/platform/pages'
import type { CourseRow } from './types'

export const coursePath = ({ courseId, goodsId }: Pick<CourseRow, 'courseId' | 'goodsId'>) =>
  pagePath('/packages/course/views/courseInfo/courseInfo', { id: courseId, goodsId })

export const openCourse = (row: Pick<CourseRow, 'courseId' | 'goodsId'>) =>
  navigateTo(coursePath(row))

export const openLecture = ({ courseId, goodsId }: Pick<CourseRow, 'courseId' | 'goodsId'>) =>
  navigateTo(
    pagePath('/packages/course/views/faceCourse/faceCourse', {
      id: courseId,
      goodsId: goodsId || undefined,
    }),
  )
