import type { Id } from '@/store/types'

/** Answer of the school service. Lists come as `rows`. */
export interface SchoolAnswer<Data = unknown, Row = unknown> {
  code: number | string
  msg?: string
  data?: Data
  rows?: Row[]
  total?: number
}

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

export interface LiveRow extends CourseRow {
  /** 1 on air, 2 over with a replay, 3 booked by the member, 4 open for booking. */
  liveStatus?: Id | null
  liveDateDay?: string | null
  liveDateText?: string | null
  liveDateTimeText?: string | null
  majorName?: string | null
  /** What the list of all lives says in place of the price. */
  isFree?: Id | null
}

/** A lecture held in a classroom. */
export interface LectureRow extends CourseRow {
  classdateText?: string | null
  courseFacesale?: { classdateText?: string | null } | null
}

export interface NewsItem {
  newsId: Id
  title: string
  /** The article in a line. */
  memo?: string | null
  picUrl?: string | null
  createTime?: string | null
  readNum?: Id | null
  /** The article itself, as HTML. */
  remark?: string | null
}

export interface Teacher {
  teacherId?: Id
  teacherName: string
  teacherIcon?: string | null
  teacherDesc?: string | null
  tag?: string | null
  majorList?: { majorName: string }[] | null
}

/** What the school tells of the next exam of a major, in one region or in all of them. */
export interface TimeAxis {
  year?: Id
  majorName?: string
  startTime?: string
  overTime?: string
  signUpTime?: string
  zkzTime?: string
  examTime?: string
  selectScoreTime?: string
  getCardTime?: string
  timeAxisItemList?: GuideItem[] | null
}

/** A chapter of the guide to an exam. */
export interface GuideItem {
  itemId: Id
  /** 0 for an item that stands on top. */
  parentId: Id
  name: string
  /** HTML. */
  details?: string | null
}
