/*
 * Lists a course's comments, gives a member their own with the average grade, and accepts new
 * ones. All three routes look the course up first and refuse when it is unknown. Reading and the
 * check for an earlier comment both rely on `commentsOn`, and writing goes through `addComment`.
 */
import { Hono } from 'hono'
import type { CourseComment } from '../../../src/domain/course/remarks/types'
import { forMember, ok, parametersOf, refuse, rows } from '../../answers'
import { courseWithId } from '../../data/course/catalogue'
import { addComment, commentsOn } from '../../data/course/comments'
import { courseTypes } from '../../data/courses'

export default new Hono()
  .get('/api-pro/school/course/courseComment/list', (context) => {
    const course = courseWithId(context.req.query('courseId'))
    return course ? rows(context, commentsOn(course)) : refuse(context, 500, '课程不存在')
  })
  .get(
    '/api-pro/school/member/courseComment/getMyComments',
    forMember((context, { userId }) => {
      const course = courseWithId(context.req.query('courseId'))
      if (!course) return refuse(context, 500, '课程不存在')
      const all = commentsOn(course)
      // Grades are converted first, since adding text would join the digits instead of summing
      // them.
      const stars = all.reduce((sum, { grade }) => sum + Number(grade), 0)
      // With no comments the average is 0, because the `&&` stops before 0 / 0 gives NaN. Grades 5
      // and 4 give 4.5. The average covers everyone's comments, not just the member's.
      return ok(context, {
        averageGrade: all.length && stars / all.length,
        myComments: all.filter(({ memberId }) => memberId === userId),
      })
    }),
  )
  .put(
    '/api-pro/school/member/courseComment/add',
    forMember(async (context, member) => {
      const comment = await parametersOf<CourseComment & { courseId?: unknown }>(context)
      const course = courseWithId(comment.courseId)
      if (!course) return refuse(context, 500, '课程不存在')
      // The grade may arrive as text or number, but only whole grades from 1 to 5 pass.
      if (!comment.content || ![1, 2, 3, 4, 5].includes(Number(comment.grade)))
        return refuse(context, 400, '缺少参数 content 或 grade')
      // One comment per member and course, except for lectures, which may be commented on again.
      const hasWritten = commentsOn(course).some(({ memberId }) => memberId === member.userId)
      if (hasWritten && course.courseType !== courseTypes.lecture)
        return refuse(context, 500, '您已经评价过该课程')
      addComment(member, course.courseId, comment)
      return ok(context)
    }),
  )
