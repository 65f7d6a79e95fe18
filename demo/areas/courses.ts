import { Hono, type Context } from 'hono'
import { ok, refuse, rows } from '../answers'
import { ownership } from '../data/course/ownership'
import { coursesOf, courseTypes, type Course } from '../data/courses'
import { studied } from '../data/studied'

const { lecture, live, package: whole, video } = courseTypes

/** The requested courses: those of a region's self-study major, of a year or of a major. */
function asked(context: Context): Course[] | undefined {
  const { regionCategoryId, industryId, year, majorId, specialtyId } = context.req.query()
  const isSelfStudy = context.req.path.includes('/zk/')
  if (isSelfStudy && !regionCategoryId) return undefined
  const major = studied(isSelfStudy ? regionCategoryId : industryId ? year : majorId || specialtyId)
  const { courseType, subjectId, isFreeGet } = context.req.query()
  return (major ? coursesOf(major) : []).filter(
    (course) =>
      (!courseType || course.courseType == Number(courseType)) &&
      // A course without a subject belongs to all of them.
      (!subjectId || [Number(subjectId), null].includes(course.subjectId)) &&
      (!isFreeGet || course.isFreeGet == Number(isFreeGet)),
  )
}

const missing = (context: Context) => refuse(context, 400, '缺少参数 regionCategoryId')

const list = (context: Context) => {
  const courses = asked(context)
  if (!courses) return missing(context)
  const userId = Number(context.req.query('userId'))
  const withClaim = (course: Course) => ({
    ...course,
    freeGetStatus: course.isFreeGet && ownership(userId, course) ? 1 : 0,
  })
  return rows(context, courses.map(bookedBy(context)).map(withClaim))
}

const homeCount = 4
/** The school puts only two lives and one lecture at the top, so that its courses follow soon. */
const topLives = 2

/** The top courses of a major: packages and recorded classes, or those of one type. */
const tops = (context: Context) => {
  const courses = asked(context)
  if (!courses) return missing(context)
  const { courseType, homePage } = context.req.query()
  if (courseType) return ok(context, courses.slice(0, Number(courseType) === lecture ? 1 : 7))
  const best = [whole, video].flatMap((type) =>
    courses.filter((course) => course.courseType === type).slice(0, homeCount / 2 + 1),
  )
  return ok(context, homePage ? best.slice(1, homeCount + 1) : best)
}

/** Lives on air come first, then those to come, then those that are over. */
const order = ({ liveStatus }: Course) => [1, 4, 2].indexOf(liveStatus ?? 2)

/** Whoever owns a class that is still to come has booked it. */
const bookedBy = (context: Context) => {
  const userId = Number(context.req.query('userId'))
  return (course: Course): Course =>
    course.liveStatus === 4 && ownership(userId, course) ? { ...course, liveStatus: 3 } : course
}

export default new Hono()
  .get('/api-pro/school/course/list', list)
  .get('/api-pro/school/course/zk/list', list)
  .get('/api-pro/school/course/tops', tops)
  .get('/api-pro/school/course/zk/tops', tops)
  .get('/api-pro/school/course/selectLatelyLiveList', (context) => {
    const lives = (asked(context) ?? [])
      .filter(({ courseType }) => courseType === live)
      .toSorted(
        (one, other) =>
          order(one) - order(other) || one.liveStartTime!.localeCompare(other.liveStartTime!),
      )
    const topSize = Number(context.req.query('topSize'))
    const shown = lives
      .slice(0, topSize ? Math.min(topSize, topLives) : undefined)
      .map(bookedBy(context))
    return context.json({ code: 200, msg: '查询成功', total: shown.length, rows: shown })
  })
