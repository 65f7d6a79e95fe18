import type { Id } from '@/store/types'

export interface CourseTeacher {
  teacherName: string
  teacherIcon?: string | null
}

/** A course, package, live class or lecture, as every course list of the service brings it. */
export interface CourseRow {
  courseId: Id
  /** The product that sells it in the shop. */
  goodsId?: Id | null
  courseName: string
  icon?: string | null
  iconZfx?: string | null
  className?: string | null
  hours?: Id | null
  teachers?: CourseTeacher[] | null
  salePrice?: Id | null
  /** Price before any reduction. */
  primaryPrice?: Id | null
  isFreeGet?: Id | null
  /** Members who have booked it or signed up. */
  useNum?: Id | null
}

/** A lecture held in a classroom. */
export interface LectureRow extends CourseRow {
  classdateText?: string | null
  courseFacesale?: { classdateText?: string | null } | null
}
