import { Hono } from 'hono'
import { forMember, ok, parametersOf, refuse } from '../../answers'
import { chapterWithId } from '../../data/course/chapters'

/** Only the school's office reads this log, so no request of the app returns it. */
export default new Hono().post(
  '/api-pro/school/member/videoDownloadLog/add',
  forMember(async (context) => {
    const { courseId, chapterId, userId } = await parametersOf(context)
    if (!userId) return refuse(context, 400, '缺少参数 userId')
    const isOfCourse = chapterId && chapterWithId(chapterId)?.courseId == courseId
    return isOfCourse ? ok(context) : refuse(context, 500, '课程中没有该章节')
  }),
)
