import type { Id } from '@/store/types'

export interface CourseTeacher {
  teacherName: string
  teacherIcon?: string | null
}

/** A course, package, live class or lecture, as in every list of the service. */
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
  /** The price before any discount. */
  primaryPrice?: Id | null
  isFreeGet?: Id | null
  /** How many members have booked it or signed up. */
  useNum?: Id | null
}

/** A course that the member owns or has owned. */
export interface MyCourse extends CourseRow {
  courseType?: Id
  majorName?: string | null
  /** In whole percent. */
  learnProcess?: number | null
  /** 0 still being released, 1 complete, 2 being recorded. */
  completeStatus?: Id | null
  /** 0 has expired. */
  isValid?: Id | null
  validEndTime?: string | null
  /** 1 means that its study agreement has to be signed first. */
  agreementStatus?: Id | null
}

/** A lecture held in a classroom. */
export interface LectureRow extends CourseRow {
  classdateText?: string | null
  courseFacesale?: Lecture | null
}

export interface Lecture {
  /** 0 is a public lecture, anything else a class. */
  type?: Id | null
  /** When it starts, in full and in the home tab's words. */
  classdate?: string | null
  classdateText?: string | null
  /** Its length in hours. */
  classhour?: Id | null
  classplace?: string | null
  /** The member's attendance: 0 none, 1 signed in, 2 signed out. */
  signinType?: Id | null
  productList?: LectureHandout[] | null
}

export interface LectureHandout {
  materialId: Id
  materialName: string
  /** In kilobytes. */
  liveFileSize?: Id | null
  downnum?: Id | null
  /** The address of the document. */
  videoUrl?: string | null
}
