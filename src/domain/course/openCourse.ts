import { navigateTo, pagePath } from '@/platform/pages'
import type { CourseRow } from './types'

export const coursePath = ({ courseId, goodsId }: Pick<CourseRow, 'courseId' | 'goodsId'>) =>
  pagePath('/packages/course/views/courseInfo/courseInfo', { id: courseId, goodsId })

export const openCourse = (row: Pick<CourseRow, 'courseId' | 'goodsId'>) =>
  navigateTo(coursePath(row))
