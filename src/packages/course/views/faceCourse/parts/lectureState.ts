import type { CourseInfo } from '@/domain/course/courseInfo'
import { ownsCourse } from '@/domain/course/courseRules'
import { lectureTimes } from '@/domain/course/lectureTimes'

export type LectureState = 'bookable' | 'booked' | 'signIn' | 'signOut' | 'signedOut' | 'over'

/**
 * 1 signs in and 2 signs out. The record's `signinType` is the last step that the member has taken.
 */
export type Step = 1 | 2

interface Visit {
  now: number
  /** When the page was opened. */
  opened: number
  /** The last step that the page knows of, because the record may be a moment too old. */
  taken?: Step | 0
  /** A guest may have booked the lecture, and learns that after the login. */
  isOfGuest?: boolean
}

/** Indexed by the member's last step. */
const duringClass = ['signIn', 'signOut', 'signedOut'] as const

/**
 * What the visitor can do about a lecture right now. Classes overrun: who has signed in can still
 * sign out after the planned end, on a page that was opened before it.
 */
export function lectureState(
  lecture: Pick<CourseInfo, 'useStatus' | 'courseFacesale'>,
  { now, opened, taken = 0, isOfGuest }: Visit,
): LectureState {
  const { start, end } = lectureTimes(lecture.courseFacesale ?? {})
  const isBooked = ownsCourse(lecture)
  if (now < start) return isBooked ? 'booked' : 'bookable'
  const step = Math.max(taken, Number(lecture.courseFacesale?.signinType ?? 0))
  const latest = step === 1 ? opened : now
  return ((isBooked || isOfGuest) && latest < end && duringClass[step]) || 'over'
}
