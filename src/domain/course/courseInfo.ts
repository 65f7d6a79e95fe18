import type { Id } from '@/store/types'
import type { Chapter } from './chapter'
import type { CourseComment, CourseNote, CourseQuestion } from './remarks/types'
import type { CourseRow, CourseTeacher, Lecture, MyCourse } from './types'

/**
 * A course with all its details, for the member who asks. The service sends null for an empty list.
 */
export interface CourseInfo extends CourseRow {
  /** 1 recorded class, 2 live class, 4 book, 5 package, 6 lecture. */
  courseType?: Id
  /** 2 if the member owns it. */
  useStatus?: Id | null
  /** 1 is sold by region. 2 is a task course, whose videos cannot be skipped the first time. */
  objectType?: number | null
  validText?: string | null
  /** When an owned course expires. */
  validEndTime?: string | null
  /** The introduction, as HTML. */
  courseDetail?: string | null
  chapters?: Chapter[] | null
  /** For a package: its recorded courses and its live courses. */
  courses?: MemberCourse[] | null
  lives?: MemberCourse[] | null
  services?: CourseService[] | null
  teachers?: (CourseTeacher & { teacherDesc?: string | null })[] | null
  files?: Handout[] | null
  /** The regions in which a course sold by region is available. */
  regionList?: { id: Id; name: string }[] | null
  relateYear?: Id | null
  canDownload?: Id | null
  majorName?: string | null
  /** The member's progress in percent. Only here does the service spell it with one s. */
  learnProces?: number | null
  papers?: CoursePaper[] | null
  courseNotes?: CourseNote[] | null
  courseQuestion?: CourseQuestion[] | null
  comments?: CourseComment[] | null
  courseFacesale?: Lecture | null
  /** For a book: its description as HTML. */
  courseBook?: { bookDesc?: string | null } | null
}

/** A course inside a package. */
export interface MemberCourse extends Pick<
  CourseRow,
  'courseId' | 'courseName' | 'goodsId' | 'icon' | 'iconZfx'
> {
  subjectId?: Id | null
  subjectName?: string | null
  relateYear?: Id | null
  completeStatus?: MyCourse['completeStatus']
}

export interface CourseService {
  title: string
  memo?: string | null
}

export interface Handout {
  name: string
  link: string
}

export interface CoursePaper {
  paperId: Id
  paperName: string
  courseId?: Id
}

/** The same course as it is sold for another year. */
export interface YearVersion {
  courseId: Id
  goodsId?: Id | null
  relateYear: Id
}
