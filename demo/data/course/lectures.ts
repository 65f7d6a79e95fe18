import type { Lecture } from '../../../src/domain/course/types'
import type { Course } from '../courses'
import { downloadsOf, filesOf } from './materials'

/** The state for each member and course: 1 after signing in there, 2 after signing out. */
const attendance = new Map<string, number>()

export const attendanceAt = ({ courseId }: Course, userId?: number) =>
  attendance.get(`${userId}/${courseId}`) ?? 0

export const attend = ({ courseId }: Course, userId: number, type: number) =>
  attendance.set(`${userId}/${courseId}`, type)

const placeOf = ({ courseName }: Course) =>
  courseName.includes('广州')
    ? '广州市天河区科韵路 16 号实训中心 2 号楼'
    : '长沙市岳麓区麓谷大道 627 号实训基地 A 座 305 教室'

/** A lecture without a date has no room and no handouts either. */
export const lectureOf = (course: Course, userId?: number): Lecture => ({
  ...course.courseFacesale,
  type: course.isFree ? 0 : 1,
  classhour: course.hours,
  classplace: course.courseFacesale && placeOf(course),
  signinType: attendanceAt(course, userId),
  productList:
    course.courseFacesale &&
    filesOf(course).map(({ materialId, materialName, kilobytes, link }) => ({
      materialId,
      materialName,
      liveFileSize: kilobytes,
      downnum: downloadsOf(materialId),
      videoUrl: link,
    })),
})
