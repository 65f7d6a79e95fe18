/*
 * Serves a course's details and the year versions related to it. The details are built for the
 * member, if any, and then passed through `inRegion` for the requested region. Both version routes
 * share `versionsOf` and `versionRows`, and an unknown course gives them an empty list instead of
 * a refusal.
 */
import { Hono, type Context } from 'hono'
import { forMember, memberOf, ok, refuse, rows } from '../../answers'
import { courseWithId, yearOf, yearVersionsOf } from '../../data/course/catalogue'
import { courseInfo } from '../../data/course/courseInfo'
import { ownership } from '../../data/course/ownership'
import { inRegion } from '../../data/course/regional'
import type { Course } from '../../data/courses'

const versionsOf = (courseId: unknown) => {
  const course = courseWithId(courseId)
  return course ? yearVersionsOf(course) : []
}

const versionRows = (context: Context, versions: Course[]) =>
  rows(
    context,
    versions.map((course) => ({
      courseId: course.courseId,
      goodsId: course.goodsId,
      relateYear: String(yearOf(course)),
    })),
  )

export default new Hono()
  .get('/api-pro/school/course/info', (context) => {
    const { courseId, userId, mealId, regionId } = context.req.query()
    const course = courseWithId(courseId)
    if (!course) return refuse(context, 500, '课程不存在')
    // The `userId` in the query only decides whether to look for a member; the id that is used
    // comes from `memberOf`. Without a member the details are built for nobody.
    const info = courseInfo(course, userId ? memberOf(context)?.userId : undefined, mealId)
    return ok(context, inRegion(info, regionId))
  })
  .get('/api-pro/school/course/selectCourseRelevance', (context) =>
    versionRows(context, versionsOf(context.req.query('courseId'))),
  )
  .get(
    '/api-pro/school/course/selectReverseCourseRelevance',
    forMember((context, { userId }) => {
      const versions = versionsOf(context.req.query('relCourseId'))
      // Owning a single version is enough to get all of them. Owning none gives an empty list.
      const ownsOne = versions.some((version) => ownership(userId, version))
      return versionRows(context, ownsOne ? versions : [])
    }),
  )
