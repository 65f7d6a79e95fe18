/*
 * Builds the addresses of the pages that present, teach or hold a course, and opens two of them.
 * The path builders are separate from the functions that navigate, so an address can also be used
 * without opening it.
 */
import { navigateTo, pagePath } from '@/platform/pages'
import type { CourseInfo } from './courseInfo'
import { isPackage } from './courseRules'
import type { CourseRow } from './types'

export const coursePath = ({ courseId, goodsId }: Pick<CourseRow, 'courseId' | 'goodsId'>) =>
  pagePath('/packages/course/views/courseInfo/courseInfo', { id: courseId, goodsId })

/** The page on which its owner studies it. A package has a page of its own. */
export const studyPath = ({ courseId, courseType }: Pick<CourseInfo, 'courseId' | 'courseType'>) =>
  isPackage({ courseType })
    ? pagePath('/packages/me/views/myCourse/mealInfo/mealInfo', { canplay: 1, courseId })
    : pagePath('/packages/course/views/coursePlay/coursePlay', { canplay: 1, id: courseId })

export const openCourse = (row: Pick<CourseRow, 'courseId' | 'goodsId'>) =>
  navigateTo(coursePath(row))

/**
 * An empty, null or 0 `goodsId` becomes undefined here, while `coursePath` passes it on as it is.
 */
export const lecturePath = ({ courseId, goodsId }: Pick<CourseRow, 'courseId' | 'goodsId'>) =>
  pagePath('/packages/course/views/faceCourse/faceCourse', {
    id: courseId,
    goodsId: goodsId || undefined,
  })

export const openLecture = (row: Pick<CourseRow, 'courseId' | 'goodsId'>) =>
  navigateTo(lecturePath(row))
