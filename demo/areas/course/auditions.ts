/*
 * Lists the courses that can be tried out and counts the tries. Each try adds a course id to
 * `heard`, which lives in memory and feeds both the use number of that course and the overall
 * count.
 */
import { Hono } from 'hono'
import { forMember, ok, parametersOf, refuse, rows } from '../../answers'
import { courseWithId } from '../../data/course/catalogue'
import { videosOf } from '../../data/course/chapters'
import { coursesOf, courseTypes } from '../../data/courses'
import { ordinaryMajors } from '../../data/majors'
import { studied } from '../../data/studied'

/** The course of each audition since the school started. */
const heard: number[] = []

/**
 * Only paid video courses with at least one video qualify. An unknown major gives an empty list.
 */
const auditionsOf = (majorId: unknown) => {
  const major = studied(majorId)
  return (major ? coursesOf(major) : []).filter(
    (course) =>
      course.courseType === courseTypes.video && !course.isFree && videosOf(course).length,
  )
}

const audition = '/api-pro/school/course/audition'

export default new Hono()
  .get(`${audition}/list`, (context) => {
    const { majorId, subjectId } = context.req.query()
    // Without a major, the auditions of all ordinary majors are joined. `useNum` adds this run's
    // tries to the course's own figure: 40 with two entries in `heard` becomes 42.
    const courses = (majorId ? [majorId] : ordinaryMajors.map(({ value }) => value))
      .flatMap(auditionsOf)
      .filter((course) => !subjectId || course.subjectId === Number(subjectId))
      .map((course) => ({
        ...course,
        isValid: 1,
        totalNum: videosOf(course).length,
        useNum: course.useNum + heard.filter((id) => id === course.courseId).length,
      }))
    return rows(context, courses)
  })
  .get(`${audition}/count`, (context) => ok(context, 12860 + heard.length))
  .post(
    `${audition}/add`,
    forMember(async (context) => {
      const course = courseWithId((await parametersOf(context)).courseId)
      if (!course) return refuse(context, 500, '课程不存在')
      // Repeated ids are kept on purpose of the count: every entry is one try.
      heard.push(course.courseId)
      return ok(context)
    }),
  )
