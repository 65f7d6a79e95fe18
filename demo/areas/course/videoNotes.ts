import { Hono } from 'hono'
import { forMember, ok, parametersOf, refuse, rows } from '../../answers'
import { courseWithId } from '../../data/course/catalogue'
import { ownedBy } from '../../data/course/ownership'
import { notesOn } from '../../data/course/remarks'

/** What members have written about questions, the newest first. */
const explanations: { memberId: number; content: string }[] = []

export default new Hono()
  .get(
    '/api-pro/school/course/video/notes',
    forMember((context, { userId, nickname }) => {
      const notes = [
        ...explanations.filter(({ memberId }) => memberId === userId),
        ...ownedBy(userId).flatMap(({ courseId }) => notesOn(courseWithId(courseId)!, userId)),
      ]
      return rows(
        context,
        notes.map(({ content }) => ({ userName: nickname, content })),
      )
    }),
  )
  .post(
    '/consume2/exam/addComment',
    forMember(async (context, { userId }) => {
      const { content, questionId, memberId } = await parametersOf(context)
      if (!content || !questionId) return refuse(context, 400, '缺少参数 content 或 questionId')
      if (Number(memberId) !== userId) return refuse(context, 500, 'memberId 不是登录的学员')
      explanations.unshift({ memberId: userId, content })
      return ok(context)
    }),
  )
