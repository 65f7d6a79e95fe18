/*
 * Lets a member sign in to a lecture they have booked, in two steps and only while it lasts.
 */
import dayjs from 'dayjs'
import { Hono } from 'hono'
import { forMember, ok, parametersOf, refuse } from '../../answers'
import { courseWithId } from '../../data/course/catalogue'
import { attend, attendanceAt } from '../../data/course/lectures'
import { ownership } from '../../data/course/ownership'

export default new Hono().put(
  '/api-pro/school/member/lecture/signIn',
  forMember(async (context, { userId }) => {
    const { courseId, type } = await parametersOf(context)
    const course = courseWithId(courseId)
    if (!course?.courseFacesale) return refuse(context, 500, '讲座不存在')
    if (!ownership(userId, course)) return refuse(context, 500, '您还没有预约该讲座')
    // The `true` keeps fractions. Without it, half an hour before the start would be cut from -0.5
    // to 0 and pass the check below.
    const hoursIn = dayjs().diff(course.courseFacesale.classdate, 'hour', true)
    if (hoursIn < 0 || hoursIn > course.hours!) return refuse(context, 500, '不在签到时间内')
    // Steps must follow in order: from attendance 0 only type 1 is accepted, from 1 only type 2. A
    // repeated or skipped step is refused.
    if (Number(type) !== attendanceAt(course, userId) + 1 || Number(type) > 2)
      return refuse(context, 500, '签到状态已变化，请刷新')
    attend(course, userId, Number(type))
    return ok(context)
  }),
)
