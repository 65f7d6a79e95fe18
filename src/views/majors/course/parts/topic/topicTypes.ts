import type { CourseRow } from '@/domain/course/types'
import type { Id } from '@/store/types'

/** The designed page that a school has for a major. */
export interface MajorTopic {
  topicId: Id
  /** Courses to try out. */
  productList?: CourseRow[] | null
}

/** A subject of a plan, and the courses that can be bought for it. */
export interface PlanLine {
  tccId: Id
  name: string
  price: Id
  productList?: CourseRow[] | null
}

export interface PlanPhase {
  phaseName: string
  classInfoList?: { className: string }[] | null
}

/** A way of tutoring a learner up to the exam. */
export interface ClassPlan {
  mtcId: Id
  className: string
  classCourseList?: PlanLine[] | null
  /** The learners that it suits. */
  applicablePopulation?: string | null
  classInfoList?: PlanPhase[] | null
  /** How long it lasts. */
  courseGuarantee?: string | null
  /** What it includes, one thing per line. */
  classFeature?: string | null
  /** What the school promises, one thing per line. */
  courseFeature?: string | null
}
