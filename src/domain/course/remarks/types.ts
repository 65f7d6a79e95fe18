import type { Id } from '@/store/types'

/** A member's remark about a course, or about a second of one of its chapters. */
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
