/*
 * Changes the learner's favourites and error book in place and checks what is sent in as a
 * mistake. A question taken out of the error book moves to `cleared`, which the error statistics
 * count separately.
 */
import { Hono } from 'hono'
import { forMember, ok, parametersOf, refuse } from '../../answers'
import { learnerOf } from '../../data/exam/learners'
import { questionWithId } from '../../data/exam/questions'
import { now } from '../../dates'

/** What a learner does with single questions: favourites, the error book, reports of mistakes. */
export default new Hono()
  .post(
    '/api-pro/exam/user/starQuestion',
    forMember(async (context, member) => {
      const question = questionWithId((await parametersOf(context)).questionId)
      if (!question) return refuse(context, 500, '试题不存在')
      const { favourites } = learnerOf(member)
      // Map.delete returns true only if the entry existed, so this one call both tests and
      // removes. The same route thereby switches a favourite on and off.
      if (favourites.delete(question.id)) return ok(context, '已取消收藏')
      favourites.set(question.id, { question, createTime: now() })
      return ok(context, '收藏成功')
    }),
  )
  .get(
    '/api-pro/exam/user/delErrorQuestion/:id',
    forMember((context, member) => {
      const { errorBook, cleared } = learnerOf(member)
      const kept = errorBook.get(Number(context.req.param('id')))
      // Repeating the request finds nothing, still succeeds, and does not add the question to
      // `cleared` twice.
      if (kept) {
        errorBook.delete(kept.question.id)
        cleared.push(kept.question)
      }
      return ok(context)
    }),
  )
  .post(
    '/api-pro/exam/user/addExamError',
    forMember(async (context) => {
      const { infoId, errorContent, errorType } = await parametersOf(context)
      if (!questionWithId(infoId)) return refuse(context, 500, '试题不存在')
      // The template makes 3 and '3' equal for the pattern, and a missing type fails as the text
      // 'undefined'.
      if (!errorContent || !/^[1-5]$/.test(`${errorType}`))
        return refuse(context, 500, '请填写纠错类型和内容')
      return ok(context)
    }),
  )
