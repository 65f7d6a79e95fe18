/*
 * Keeps track of how far a member has watched. `/addVideoLog` checks what the player sends and
 * stores it with `saveLog`; the other two routes read the logs back, for one course or for the
 * latest one. All of them go through `logsOf` with the logged-in member's id.
 */
import { Hono } from 'hono'
import type { SentVideoLog } from '../../../src/domain/learning/records/videoLog'
import { forMember, ok, parametersOf, refuse } from '../../answers'
import { courseWithId } from '../../data/course/catalogue'
import { chapterWithId } from '../../data/course/chapters'
import { learnProcess, logsOf, saveLog } from '../../data/course/videoLogs'

const member = '/api-pro/school/member'

export default new Hono()
  .get(
    `${member}/videoLog/getLogByCourseId`,
    forMember((context, { userId }) => {
      // The number may name the course itself or the `mealId` under which it was watched.
      const asked = Number(context.req.query('courseId'))
      return ok(
        context,
        logsOf(userId).filter(({ courseId, mealId }) => [courseId, mealId].includes(asked)),
      )
    }),
  )
  .post(
    `${member}/videoLog/addVideoLog`,
    forMember(async (context, { userId }) => {
      const sent = await parametersOf<SentVideoLog>(context)
      // Searched among this member's logs only. A log sent with an id must match a former one for
      // the same chapter, while one without an id skips that check.
      const former = logsOf(userId).find(({ id }) => id == sent.id)
      if (sent.memberId != userId) return refuse(context, 500, 'memberId 不是登录的学员')
      if (chapterWithId(sent.moduleId)?.courseId != sent.courseId)
        return refuse(context, 500, '课程中没有该章节')
      if (sent.id && former?.moduleId != sent.moduleId)
        return refuse(context, 500, '学习记录不存在')
      // Written as a negation so that missing values are refused too: comparing undefined gives
      // false, whereas `playTime < 0` would let it pass.
      if (!(sent.totalTime > 0 && sent.playTime >= 0 && sent.countTimePlay >= 0))
        return refuse(context, 400, '缺少参数 totalTime、playTime 或 countTimePlay')
      return ok(context, saveLog(userId, sent, former))
    }),
  )
  .get(
    `${member}/getLastVideoLog`,
    forMember((context, { userId }) => {
      // The first log is taken as the latest, so this depends on the order `logsOf` returns. No
      // log, or a course that is not in the catalogue, gives a success without data.
      const [last] = logsOf(userId)
      const course = last && courseWithId(last.courseId)
      if (!course) return ok(context)
      const { courseId, courseName, icon, goodsId } = course
      const progress = { playTime: last.playTime, learnProcess: learnProcess(userId, course) }
      const mealId = last.mealId ?? ''
      return ok(context, { courseId, courseName, icon, goodsId, mealId, ...progress })
    }),
  )
