/*
 * Answers what a member's own courses cover, how far the begun courses of a package have been
 * learnt, and which paid courses a major offers. The first two start from the member's records,
 * the last from the major alone.
 */
import { Hono } from 'hono'
import { forMember, ok, refuse, rows } from '../../answers'
import { courseWithId, membersOf } from '../../data/course/catalogue'
import { myCoursesOf } from '../../data/course/myCourses'
import { learnProcess, logsOf } from '../../data/course/videoLogs'
import { coursesOf, courseTypes } from '../../data/courses'
import { studied } from '../../data/studied'

const distinct = <Value>(values: Value[]) => [...new Set(values)]

export default new Hono()
  .get(
    '/api-pro/school/member/course/major/:kind{course|live}',
    forMember((context, { userId }) => {
      // The kind course keeps everything, live only the live courses.
      const own = myCoursesOf(userId).filter(
        ({ courseType }) =>
          context.req.param('kind') === 'course' || courseType === courseTypes.live,
      )
      // Keying by majorId leaves one entry for each major, however many courses share it.
      const names = new Map(own.map(({ majorId, majorName }) => [majorId, majorName]))
      // Sorting and then reversing puts the latest year first.
      return ok(context, {
        majors: [...names].map(([specialtyId, majorName]) => ({ specialtyId, majorName })),
        year: distinct(own.map(({ relateYear }) => relateYear))
          .toSorted()
          .toReversed(),
      })
    }),
  )
  .get(
    '/api-pro/school/member/video/summary',
    forMember((context, { userId }) => {
      const meal = courseWithId(context.req.query('courseId'))
      if (!meal) return refuse(context, 500, '课程不存在')
      const { courses } = membersOf(meal)
      // Several logs of a course count once. The empty array makes `flatMap` drop courses that are
      // outside this package.
      const begun = distinct(logsOf(userId).map(({ courseId }) => courseId)).flatMap(
        (id) => courses.find(({ courseId }) => courseId === id) ?? [],
      )
      return ok(
        context,
        begun.map((course) => ({
          courseId: course.courseId,
          learnProcess: learnProcess(userId, course),
        })),
      )
    }),
  )
  .get('/api2/course/shareGoodsList', (context) => {
    const major = studied(context.req.query('majorId'))
    // An unknown major gives an empty list, not a refusal.
    return rows(context, major ? coursesOf(major).filter(({ isFree }) => !isFree) : [])
  })
