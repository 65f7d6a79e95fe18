/*
 * Builds the rows of a member's courses by joining each ownership entry with its course, its
 * completion state and the member's progress.
 */
import { courseTypes } from '../courses'
import { courseWithId } from './catalogue'
import { stateOf } from './courseInfo'
import { isValid, ownedBy, validEnd } from './ownership'
import { learnProcess } from './videoLogs'

/** The rows of a member's own courses, newest first. */
export const myCoursesOf = (userId: number) =>
  ownedBy(userId).flatMap((owned) => {
    const course = courseWithId(owned.courseId)!
    // The empty array makes flatMap drop the row, because handout sets are owned through the same
    // entries.
    if (course.courseType === courseTypes.handouts) return []
    return {
      ...course,
      ...stateOf(course),
      learnProcess: learnProcess(userId, course),
      isValid: isValid(owned) ? 1 : 0,
      validEndTime: validEnd(owned).format('YYYY-MM-DD'),
      agreementStatus: owned.agreementStatus,
    }
  })
