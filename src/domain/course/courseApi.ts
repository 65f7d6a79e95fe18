import { memberCall, memberDeed } from '@/request/school/calls'
import type { RequestFlags } from '@/request/school/request'
import type { Id } from '@/store/types'
import type { PlayAddress } from './chapter'
import type { CourseInfo, YearVersion } from './courseInfo'
import type { MyCourse } from './types'
import type { VideoLog } from '@/domain/learning/records/videoLog'

export interface AskedCourse {
  courseId?: Id
  /** The product through which the course is looked at. */
  goodsId?: Id | null
  userId?: Id
  activityId?: Id
  regionId?: Id | null
  /** The package that it was opened from. */
  mealId?: Id
}

/** The course in full. */
export const loadData = memberCall<CourseInfo, never, AskedCourse>('/api-pro/school/course/info')

export const getVideoUrls = memberCall<
  PlayAddress[],
  never,
  { userId?: Id; videoId: string; serviceProvider: '1' | '3' }
>('/api-pro/school/course/video/playUrls')

/** What the service has stored, the chapter watched last first. Pages ask `getVideoLogs`. */
export const getLogByCourseId = memberCall<VideoLog[], never, { courseId: Id; userId?: Id }>(
  '/api-pro/school/member/videoLog/getLogByCourseId',
)

/** Learning records are owed calls: they are kept first, and sent to this path when they can be. */
export const addVideoLogPath = '/api-pro/school/member/videoLog/addVideoLog'

const yearVersions = memberCall<never, YearVersion>('/api-pro/school/course/selectCourseRelevance')

/** All year versions of a course, its own among them. */
export const selectCourseRelevance = (asked: { courseId: Id }, flags?: RequestFlags) =>
  yearVersions({ ...asked, isNew: true }, flags)

/** The year versions of a course, for a member who owns another one of them. */
export const selectReverseCourseRelevance = memberCall<never, YearVersion>(
  '/api-pro/school/course/selectReverseCourseRelevance',
)

/** Pages go through `useClaim`: a good answer with the `status` 0 is a refusal too. */
export const addFreeOrder = memberDeed<
  { status?: Id } | null,
  never,
  { userId?: Id; courseId: Id; regionId?: Id | null }
>('/api-pro/school/member/addFreeOrder', 'POST')

interface AskedMyCourses {
  pageNum: number
  pageSize: number
  userId?: Id
  majorId?: Id | null
  subjectId?: Id | null
  courseType?: number | null
  relateYear?: Id | null
  /** Only these, separated by commas. */
  courseIds?: string
}

export const getMyCourse = memberCall<never, MyCourse, AskedMyCourses>(
  '/api-pro/school/member/getMyCourse',
)
