/*
 * Lists a member's notes on questions and adds new ones. Both routes work on what notesOf returns
 * for the logged-in member.
 */
import { Hono } from 'hono'
import { forMember, ok, parametersOf, refuse, rows } from '../../answers'
import { notesOf } from '../../data/exam/notes'
import { questionWithId } from '../../data/exam/questions'

export default new Hono()
  .get(
    '/api-pro/exam/user/getQuestionNoteList',
    forMember((context, member) => {
      // Without a questionId the notes on all questions are listed.
      const asked = context.req.query('questionId')
      return rows(
        context,
        notesOf(member)
          .filter(({ question }) => !asked || question.id === Number(asked))
          .map(({ question, content }) => ({ content, questionContent: question.titleContent })),
      )
    }),
  )
  .post(
    '/consume2/exam/addComment',
    forMember(async (context, member) => {
      const { content, questionId, memberId } = await parametersOf(context)
      const question = questionWithId(questionId)
      // The body names a member too, and it must be the one logged in. Number lets it arrive as
      // text.
      if (Number(memberId) !== member.userId) return refuse(context, 500, 'memberId 不是登录的学员')
      if (!question) return refuse(context, 500, '试题不存在')
      if (!content) return refuse(context, 500, '请输入解析内容')
      // Added at the front, so newer notes precede older ones.
      notesOf(member).unshift({ question, content, isNew: true })
      return ok(context)
    }),
  )
