/*
 * Lists the courses a member has and adds free ones to them. `/getMyCourse` filters what
 * `myCoursesOf` returns, while `/addFreeOrder` records ownership through `own`, without a payment
 * step.
 */
import { Hono } from 'hono'
import { forMember, ok, parametersOf, refuse, rows } from '../../answers'
import { courseWithId, isOfMajor } from '../../data/course/catalogue'
import { myCoursesOf } from '../../data/course/myCourses'
import { own, ownership } from '../../data/course/ownership'

export default new Hono()
  .get(
    '/api-pro/school/member/getMyCourse',
    forMember((context, { userId }) => {
      const { majorId, subjectId, courseType, relateYear, courseIds } = context.req.query()
      // Filters that are missing or empty let every course through, and those given must all
      // match. A course with a null subject passes any subject filter. `courseIds` is a
      // comma-separated list compared as text, so '12,15' matches courses 12 and 15 but a space
      // after the comma would prevent a match.
      return rows(
        context,
        myCoursesOf(userId).filter(
          (course) =>
            (!majorId || isOfMajor(course.majorId, majorId)) &&
            (!subjectId || [Number(subjectId), null].includes(course.subjectId)) &&
            (!courseType || course.courseType === Number(courseType)) &&
            (!relateYear || course.relateYear === relateYear) &&
            (!courseIds || courseIds.split(',').includes(String(course.courseId))),
        ),
      )
    }),
  )
  .post(
    '/api-pro/school/member/addFreeOrder',
    forMember(async (context, { userId }) => {
      const course = courseWithId((await parametersOf(context)).courseId)
      if (!course) return refuse(context, 500, '课程不存在')
      if (!course.isFreeGet) return refuse(context, 500, '该课程需要购买')
      // A course the member already has is a success with status 0, and `own` is not called again.
      // Status 1 means it was added just now.
      if (ownership(userId, course)) return ok(context, { status: 0 })
      own(userId, course.courseId)
      return ok(context, { status: 1 })
    }),
  )
