/*
 * Describes a paper before it is started, with its sections, marks and the learner's submitted
 * attempts. A second route tells whether there is an unfinished attempt to return to.
 */
import { Hono } from 'hono'
import { forMember, ok, refuse } from '../../answers'
import { attemptRow } from '../../data/exam/learner'
import { learnerOf } from '../../data/exam/learners'
import { paperWithId, scoreOf, sectionName } from '../../data/exam/papers'
import { inGroups } from '../../data/exam/questions'

export default new Hono()
  .get(
    '/api-pro/exam/paper/getPaperInfo/:id',
    forMember((context, member) => {
      const paper = paperWithId(context.req.param('id'))
      if (!paper) return refuse(context, 500, '试卷不存在')
      const questions = paper.questions()
      const score = scoreOf(questions)
      const history = learnerOf(member)
        .attempts.filter(({ paperId, isEnd }) => paperId === paper.id && isEnd)
        .map(attemptRow)
      // The pass mark is 60 percent of the total, so 45 for a paper of 75. The 0 in Math.max
      // matters for an empty history, which would otherwise give -Infinity.
      return ok(context, {
        ...paper,
        questionCount: questions.length,
        score,
        passScore: Math.round(score * 0.6),
        maxUserScore: Math.max(0, ...history.map(({ userScore }) => userScore)),
        titleItems: inGroups(questions).map((group) => ({
          name: sectionName(paper, group.name),
          remark: `共${group.questions.length}题，合计${scoreOf(group.questions)}分`,
        })),
        history,
      })
    }),
  )
  .get(
    '/api-pro/exam/paper/getLastExamHis/:id/:paperType',
    forMember((context, member) => {
      const latest = learnerOf(member).attempts.findLast(
        ({ paperId }) => paperId === Number(context.req.param('id')),
      )
      // The latest attempt alone decides: an older unfinished one is not offered once a later one
      // has been submitted.
      return ok(context, latest && !latest.isEnd ? attemptRow(latest) : null)
    }),
  )
