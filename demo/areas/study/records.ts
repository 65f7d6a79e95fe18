/*
 * Answers a member's study records: seconds per day, days studied in a month, overall statistics
 * and the video log. Times come from `studyTimeOf`, a map from a YYYY-MM-DD day to seconds, and
 * watched videos from `logsOf`. The handlers only read.
 */
import dayjs from 'dayjs'
import { Hono } from 'hono'
import { forMember, ok, parametersOf, refuse, rows } from '../../answers'
import { courseWithId } from '../../data/course/catalogue'
import { chapterWithId } from '../../data/course/chapters'
import { studyTimeOf } from '../../data/course/studyTime'
import { logsOf } from '../../data/course/videoLogs'

const member = '/api-pro/school/member'

/** The seconds studied on each of the seven days up to the given one. */
const weekOf = (userId: number, last?: string) =>
  [6, 5, 4, 3, 2, 1, 0].map((back) => {
    // The oldest day comes first: 20240310 gives 2024-03-04 to 2024-03-10. Without a last day the
    // week ends today, and days without study count 0.
    const date = dayjs(last).subtract(back, 'day').format('YYYY-MM-DD')
    return { date, time: studyTimeOf(userId).get(date) ?? 0 }
  })

export default new Hono()
  .post(
    `${member}/learn/record`,
    forMember(async (context, { userId }) => {
      const { date = '' } = await parametersOf(context)
      // The check guarantees eight digits, a form that dayjs reads without a format.
      if (!/^\d{8}$/.test(date)) return refuse(context, 400, 'date 应为 yyyyMMdd')
      return ok(context, weekOf(userId, date))
    }),
  )
  .post(
    `${member}/learn/days`,
    forMember(async (context, { userId }) => {
      const { date = '' } = await parametersOf(context)
      if (!/^\d{6}$/.test(date)) return refuse(context, 400, 'date 应为 yyyyMM')
      // Each stored day is reduced to year and month, so 2024-03-05 matches 202403.
      const days = [...studyTimeOf(userId).keys()].filter(
        (day) => dayjs(day).format('YYYYMM') === date,
      )
      return ok(context, days.toSorted())
    }),
  )
  .get(
    `${member}/videoLog/statistics`,
    forMember((context, { userId }) => {
      const { startTime = '', endTime = '' } = context.req.query()
      if (![startTime, endTime].every((day) => /^\d{4}-\d\d-\d\d$/.test(day)))
        return refuse(context, 400, '缺少参数 startTime 或 endTime')
      const days = studyTimeOf(userId)
      // Today's time follows the clock and the total covers all recorded days, while the list of
      // seven follows the endTime asked for.
      return ok(context, {
        todayTime: days.get(dayjs().format('YYYY-MM-DD')) ?? 0,
        totalTime: [...days.values()].reduce((sum, seconds) => sum + seconds, 0),
        consecutiveDay: days.size,
        endCourse: logsOf(userId).filter(({ playEnd }) => playEnd).length,
        learningTimeList: weekOf(userId, endTime).map(({ time }) => time),
      })
    }),
  )
  .get(
    `${member}/videoLog/queryVideoLog`,
    forMember((context, { userId }) => {
      // A missing subjectId becomes NaN, which keeps all records, as 0 does.
      const asked = Number(context.req.query('subjectId'))
      const records = logsOf(userId).map((log) => {
        // Each logged course must exist in the catalogue, or this line throws. A chapter may be
        // missing and then leaves moduleName undefined.
        const { courseName, icon, iconZfx, subjectId } = courseWithId(log.courseId)!
        const moduleName = chapterWithId(log.moduleId)?.chapterName
        return { ...log, courseName, icon, iconZfx, subjectId, moduleName }
      })
      return rows(
        context,
        records.filter(({ subjectId }) => !asked || subjectId === asked),
      )
    }),
  )
