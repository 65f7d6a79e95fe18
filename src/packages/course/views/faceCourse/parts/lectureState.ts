import type { CourseInfo } from '@/domain/course/courseInfo'
import { readMoment } from '@/util/dates'

export type LectureState = 'bookable' | 'booked' | 'signIn' | 'signOut' | 'signedOut' | 'over'

type Lecture = Pick<CourseInfo, 'useStatus' | 'courseFacesale'>

const hour = 3600 * 1000
/** Indexed by the member's `signinType`. */
const duringClass = ['signIn', 'signOut', 'signedOut'] as const

export const isBooked = ({ useStatus }: Lecture) => useStatus == 2

/**
 * What the member can do about a lecture right now. A lecture without a date never begins. Classes
 * overrun: who has signed in can still sign out after the planned end, on a page that was `opened`
 * before it.
 */
export function lectureState(lecture: Lecture, now: number, opened: number): LectureState {
  const { classdate, classhour, signinType } = lecture.courseFacesale ?? {}
  const start = readMoment(classdate)?.getTime() ?? Infinity
  if (now < start) return isBooked(lecture) ? 'booked' : 'bookable'
  const latest = signinType == 1 ? opened : now
  const attends = isBooked(lecture) && latest < start + Number(classhour) * hour
  return (attends && duringClass[Number(signinType ?? 0)]) || 'over'
}
