import type { Id } from '@/store/types'
import type { CourseRow, CourseTeacher, Lecture } from './types'

/** A course in full, as the member who asks sees it. The service sends null for an empty list. */
export interface CourseInfo extends CourseRow {
  /** 1 recorded class, 2 live class, 4 book, 5 package, 6 lecture. */
  courseType?: Id
  /** 2 when the member owns it. */
  useStatus?: Id | null
  /** 1 sold by region, 2 a task course, whose videos cannot be skipped the first time. */
  objectType?: number | null
  validText?: string | null
  /** When an owned course expires. */
  validEndTime?: string | null
  /** The introduction, as HTML. */
  courseDetail?: string | null
  chapters?: Chapter[] | null
  /** Of a package, its recorded courses and its live courses. */
  courses?: MemberCourse[] | null
  lives?: MemberCourse[] | null
  services?: CourseService[] | null
  teachers?: (CourseTeacher & { teacherDesc?: string | null })[] | null
  files?: Handout[] | null
  /** Where a course that is sold by region can be had. */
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
  /** Of a book, its description as HTML. */
  courseBook?: { bookDesc?: string | null } | null
}

/** A node of a course's tree of two levels. One with children is a folder, and is never played. */
export interface Chapter {
  chapterId: Id
  chapterName: string
  childrens?: Chapter[] | null
  /** Inside a package the member course, under which its records are filed. */
  courseId?: Id
  /** 1 and 2 video, 3 live, 4 article; any other has no content. */
  type?: Id | null
  videoId?: string | null
  ccVideoId?: string | null
  /** 3 is the CC service, for a video and for a live room. */
  serviceProvider?: Id | null
  /** "0" when the video or room belongs to the school's own CC account, not to the leader's. */
  isLeader?: string | null
  /** 1 plays without owning the course. */
  isAudition?: Id | null
  /** 1 on air, 2 upcoming, 3 ended. */
  liveStatus?: Id | null
  liveNo?: Id | null
  liveStartTime?: string | null
  liveEndTime?: string | null
  liveTimeText?: string | null
  /** Replays of a live. */
  records?: { id: Id }[] | null
  /** In seconds. */
  dateLength?: number | null
  dateLengthText?: string | null

  /** Added on the phone from the learning record: percent watched, and the last position. */
  playProcess?: number
  playTime?: number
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

/** What a member wrote about a course, or at a second of one of its chapters. */
export interface Remark {
  content: string
  moduleId?: Id | null
  name?: string | null
  avatar?: string | null
  createTime?: string | null
}

export interface CourseNote extends Remark {
  notesTime?: number | null
  /** 1 marks a difficult point. */
  isHard?: Id | null
}

export interface CourseComment extends Remark {
  /** One to five stars. */
  grade: Id
}

export interface CourseQuestion extends Remark {
  questionTime?: number | null
  memberId?: Id
  /** Addresses of pictures, separated by commas. */
  img?: string | null
  /** The teacher's answer, as HTML. */
  replyContent?: string | null
}

/** The same course as it is sold for another year. */
export interface YearVersion {
  courseId: Id
  goodsId?: Id | null
  relateYear: Id
}

export interface PlayAddress {
  /** "FD", "LD", "SD" or "HD". */
  definition: string
  playURL: string
}

/** How far a member has got in one chapter. The service keeps one for each member and chapter. */
export interface VideoLog {
  /** Missing until the service has stored it. */
  id?: Id | null
  /** The chapter. */
  moduleId: Id
  /** The last position and the video's length, in seconds. */
  playTime: number
  totalTime: number
  /** The last position and the furthest one, in percent. */
  playProcess: number
  maxPlayProcess: number
  /** 1 once the chapter was watched to its end. */
  playEnd: number
}

/** One stretch of watching, as it is reported. */
export interface SentVideoLog extends Pick<VideoLog, 'id' | 'moduleId' | 'playTime' | 'totalTime'> {
  memberId: Id
  courseId: Id
  /** The package inside which the course was opened. */
  mealId?: Id | null
  goodsId?: Id | null
  videoId?: string | null
  definition?: string
  /** The position at which the stretch began. */
  initialTime: number
  /** Seconds really watched since the report before. */
  countTimePlay: number
  /** Not sent. The chapter began at 0 for want of its record, whose place may be further on. */
  missesPlace?: boolean
}

/** A course that the member owns, or has owned. */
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
  /** 1 wants its study agreement signed first. */
  agreementStatus?: Id | null
}
