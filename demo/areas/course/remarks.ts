/*
 * Accepts a member's notes and questions on a course. Both routes share one handler and differ
 * only in the function that stores the remark.
 */
import { Hono } from 'hono'
import type { CourseNote, CourseQuestion } from '../../../src/domain/course/remarks/types'
import { forMember, ok, parametersOf, refuse } from '../../answers'
import { courseWithId } from '../../data/course/catalogue'
import { addNote, addQuestion } from '../../data/course/remarks'
import type { Member } from '../../data/members'

/**
 * Makes a handler around `keep`, which runs only once the course is known and the content is not
 * empty. It receives the id from the catalogue, since the one in the request may have any type.
 */
const keptBy = <Remark extends { content: string }>(
  keep: (member: Member, courseId: number, remark: Remark) => void,
) =>
  forMember(async (context, member) => {
    const remark = await parametersOf<Remark & { courseId?: unknown }>(context)
    const course = courseWithId(remark.courseId)
    if (!course) return refuse(context, 500, '课程不存在')
    if (!remark.content) return refuse(context, 400, '缺少参数 content')
    keep(member, course.courseId, remark)
    return ok(context)
  })

/** What members write while they watch a course. */
export default new Hono()
  .put('/api-pro/school/member/courseNotes/add', keptBy<CourseNote>(addNote))
  .put('/api-pro/school/member/courseQuestion/add', keptBy<CourseQuestion>(addQuestion))
