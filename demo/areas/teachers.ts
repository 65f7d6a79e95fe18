/*
 * Answers the teachers of a major, one teacher's details and the courses that teacher gives. The
 * list requests start from majorId, the others from teacherId, and both live and recorded courses
 * go through one handler factory.
 */
import { Hono, type Context } from 'hono'
import { ok, refuse, rows } from '../answers'
import { coursesOf, courseTypes } from '../data/courses'
import { studied } from '../data/studied'
import { majorsOf, teacherRecord, teachers, teachersOf } from '../data/teachers'

/**
 * A missing id becomes NaN, which equals nothing, so the result is undefined.
 */
const teacherAsked = (context: Context) =>
  teachers.find(({ teacherId }) => teacherId == Number(context.req.query('teacherId')))

function team(context: Context) {
  const major = studied(context.req.query('majorId'))
  // An unknown major, or one without subjects, has an empty team.
  return major && major.subjects.length > 0 ? teachersOf(major.id).map(teacherRecord) : []
}

const coursesOfTeacher = (courseType: number) => (context: Context) => {
  const teacher = teacherAsked(context)
  if (!teacher) return refuse(context, 500, '老师不存在')
  const courses = majorsOf(teacher)
    .flatMap(({ value }) => coursesOf(studied(value)!))
    .filter((course) => course.courseType === courseType && course.teachers.includes(teacher))
  return rows(context, courses)
}

export default new Hono()
  .get('/api-pro/school/teacher/top/list', (context) =>
    ok(context, team(context).slice(0, Number(context.req.query('pageSize') || 3))),
  )
  .get('/api-pro/school/teacher/list', (context) => {
    // The whole team is sent without paging, so total equals the number of rows.
    const found = team(context)
    return context.json({ code: 200, msg: '查询成功', total: found.length, rows: found })
  })
  .get('/api-pro/school/teacher/info', (context) => {
    const teacher = teacherAsked(context)
    return teacher ? ok(context, teacherRecord(teacher)) : refuse(context, 500, '老师不存在')
  })
  .get('/api-pro/school/teacher/liveList', coursesOfTeacher(courseTypes.live))
  .get('/api-pro/school/teacher/courseList', coursesOfTeacher(courseTypes.video))
