import { thisYear } from '../../dates'
import { coursesOf, courseTypes, handoutSetsOf, type Course } from '../courses'
import { regionalSpecialty } from '../selfStudy'
import { studied } from '../studied'

/**
 * What is special about a recorded class depends on its number within the major, so every major has
 * one of each kind: 11103 is the task course of major 11.
 */
const kinds = {
  /** Has an article, lives and empty chapters besides its videos. */
  mixed: 101,
  task: 103,
  heldAtCC: 104,
  byRegion: 105,
  /** Only last year's version has chapters yet. */
  renewed: 106,
  /** Its videos come as lists of pieces. */
  streamed: 107,
  beingRecorded: 108,
}

/** The self-study major of `zixue` has too few classes to reach number 108. */
const selfStudyRecording = 101001104

export const isOfKind = ({ courseId }: Course, kind: keyof typeof kinds) =>
  courseId === selfStudyRecording ? kind === 'beingRecorded' : courseId % 1000 === kinds[kind]

/** The app names a self-study major by its id in the region, or by the id of its specialty. */
export const isOfMajor = (majorId: number, asked: unknown) =>
  [majorId, regionalSpecialty(majorId)?.specialtyId].includes(Number(asked))

export const numberOf = ({ courseId }: Course) => courseId % 100

/** Last year's version appears in no list. 11171 is that of 11101. */
const yearBefore = 70
const soldLastYear = [101, 106, 107, 501]

export const yearOf = (course: Course) => thisYear() + (numberOf(course) > yearBefore ? 0 : 1)

function lastYearsOf(course: Course): Course {
  const courseId = course.courseId + yearBefore
  const name = course.courseName.replace(/^\d+年/, '')
  return {
    ...course,
    courseId,
    goodsId: Number(`5${courseId}`),
    courseName: `${name}（${thisYear()}版）`,
    salePrice: Math.round(course.salePrice * 0.6),
  }
}

/** All courses of the major that this course belongs to. */
function besideCourse(courseId: number) {
  const major = studied(Math.floor(courseId / 1000))
  const listed = major ? [...coursesOf(major), ...handoutSetsOf(major)] : []
  const older = listed.filter((course) => soldLastYear.includes(course.courseId % 1000))
  return [...listed, ...older.map(lastYearsOf)]
}

export const courseWithId = (id: unknown) =>
  besideCourse(Number(id)).find(({ courseId }) => courseId === Number(id))

/** The newest comes first. Empty for a course that was only ever sold for one year. */
export function yearVersionsOf({ courseId }: Course) {
  const newest = courseId % 100 > yearBefore ? courseId - yearBefore : courseId
  const versions = besideCourse(courseId).filter((course) =>
    [newest, newest + yearBefore].includes(course.courseId),
  )
  return versions.length > 1 ? versions : []
}

/** The recorded classes and lives of a package, and last year's version of its first class. */
export function membersOf(course: Course) {
  const others = course.courseType === courseTypes.package ? besideCourse(course.courseId) : []
  const first = (type: number, count: number) =>
    others.filter((other) => other.courseType === type && numberOf(other) <= count)
  const older = others.filter(({ courseId }) => courseId % 1000 === kinds.mixed + yearBefore)
  return { courses: [...first(courseTypes.video, 4), ...older], lives: first(courseTypes.live, 2) }
}
