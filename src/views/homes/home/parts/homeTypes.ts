import type { FavorMajor, Id, MajorItem, ZkMajor } from '@/store/types'

/** Which template the school has chosen, and in which colours. */
export interface HomeTemplate {
  pageUrl?: string
  themeColor?: string
}

export interface Banner {
  blannerUrl: string
  /** A web address, a page of the app, or nothing. */
  toPath?: string
}

export interface CourseTeacher {
  teacherName: string
  teacherIcon?: string
}

/** A course, a course package, a live class or a lecture, as the lists bring it. */
export interface CourseRow {
  courseId: Id
  goodsId?: Id | null
  courseName: string
  icon?: string
  iconZfx?: string
  className?: string
  hours?: Id | null
  teachers?: CourseTeacher[] | null
  salePrice?: Id
  primaryPrice?: Id
  isFreeGet?: Id
  useNum?: Id | null
}

export interface LiveRow extends CourseRow {
  /** 1 on air, 2 finished with a replay, 3 booked by the member, 4 open for booking. */
  liveStatus?: number
  liveDateText?: string
  liveDateTimeText?: string
}

export interface LectureRow extends CourseRow {
  classdateText?: string
  courseFacesale?: { classdateText?: string } | null
}

export interface HotNews {
  newsId: Id
  title: string
  createTime: string
  readNum: Id
  /** The article as HTML. */
  remark?: string
  picUrl?: string
  memo?: string
}

export interface TopTeacher {
  teacherId: Id
  teacherName: string
  teacherIcon?: string
  teacherDesc?: string
  tag?: string
}

/** The exam date of a major. Empty while there is none. */
export interface ExamDate {
  year?: Id
  majorName?: string
  overTime?: string
  /** Days from today until the exam. */
  dayCount?: number
}

/** The subject that a member practises. Empty while there is none. */
export interface PracticeRecord {
  subjectId?: Id
  subjectName?: string
}

/** A major of the dictionary or a favourite. Only self-study majors have a `specialtyId`. */
export type MajorChip = Pick<MajorItem, 'value' | 'label'> & Partial<FavorMajor> & ZkMajor

export interface ContractRow {
  recordId: Id
  contractId: Id
  templateId: Id
}
