/*
 * Handles the writing side of sitting a paper: starting or resuming an attempt, keeping single
 * answers and submitting. The id that startAnswer returns is what the other two routes need to
 * find the attempt again for the logged-in learner. They both go through openAttempt, so the same
 * rule decides whether a paper can still be changed. Resuming and submitting write straight to the
 * attempt object.
 */
import { Hono } from 'hono'
import { HTTPException } from 'hono/http-exception'
import { forMember, ok, parametersOf, refuse } from '../../answers'
import {
  attemptWithId,
  begin,
  keepAnswer,
  questionsOf,
  type Answer,
  type Attempt,
  type Learner,
} from '../../data/exam/learner'
import { learnerOf } from '../../data/exam/learners'
import { paperTypes, paperWithId } from '../../data/exam/papers'
import { questionWithId, type Question } from '../../data/exam/questions'
import { obstacleTo } from '../../data/exam/standing'
import { timedExamWithId } from '../../data/exam/timedExams'
import { now } from '../../dates'

const isOfChapter = ({ paperType }: Pick<Attempt, 'paperType'>) =>
  paperType === paperTypes.chapter || paperType === paperTypes.chapterReal

/** A submitted paper accepts no more answers. A chapter can always be continued. */
function openAttempt(learner: Learner, id: unknown) {
  const attempt = attemptWithId(learner, id)
  // Thrown and not returned: the result of this helper is the attempt itself, so a refusal has to
  // end the calling handler by an exception.
  if (!attempt) throw new HTTPException(500, { message: '答题记录不存在' })
  if (attempt.isEnd && !isOfChapter(attempt))
    throw new HTTPException(500, { message: '试卷已提交，请勿重复作答' })
  return attempt
}

/** In 闭卷统考, the service fails on every answer to the second question. */
const breaksDownOn = (attempt: Attempt, question: Question) =>
  Number(attempt.timingId) % 100 === 2 && questionsOf(attempt)[1] === question

type Submitted = Pick<Attempt, 'id' | 'isEnd' | 'status' | 'userScore' | 'answerTime'>

export default new Hono()
  .post(
    '/api-pro/exam/paper/startAnswer',
    forMember(async (context, member) => {
      const { id, questionNum, paperId, paperType, timingId, filterType, year } =
        await parametersOf(context)
      const learner = learnerOf(member)
      // With an id the request resumes an attempt: the question number is all that changes, and
      // the paper parameters are ignored.
      if (id) {
        const attempt = attemptWithId(learner, id)
        if (!attempt) return refuse(context, 500, '答题记录不存在')
        attempt.questionNum = Number(questionNum)
        return ok(context, attempt.id)
      }

      const paper = paperWithId(paperId, paperType)
      if (!paper) return refuse(context, 500, '试卷不存在')
      const exam = timedExamWithId(timingId)
      // A timingId that matches no exam leaves `exam` undefined, which never equals paper.id. The
      // one check therefore covers both an unknown exam and an exam on another paper.
      if (timingId && exam?.paperId !== paper.id) return refuse(context, 500, '考试不存在')
      const obstacle = exam && obstacleTo(learner, exam)
      if (obstacle) return refuse(context, 500, obstacle)
      // Missing, zero or non-numeric values become null. The year is kept for chapters alone,
      // where the chapter list later compares it to find the attempt to continue.
      const given = {
        timingId: exam?.timingId ?? null,
        filterType: Number(filterType) || null,
        year: (isOfChapter(paper) && Number(year)) || null,
      }
      return ok(context, begin(learner, paper, given).id)
    }),
  )
  .post(
    '/api-pro/exam/paper/addAnswerLog',
    forMember(async (context, member) => {
      const { answerId, questionId, result, answerScore, answerContent } = await parametersOf<
        Answer & { answerId: unknown; questionId: unknown }
      >(context)
      const learner = learnerOf(member)
      const attempt = openAttempt(learner, answerId)
      const question = questionWithId(questionId)
      if (!question || !questionsOf(attempt).includes(question))
        return refuse(context, 500, '试题不存在')
      // This comes before keepAnswer, so the failing answer is not stored. A timingId of 302
      // leaves 2 after division by 100 and qualifies; a null one counts as 0 and does not.
      if (breaksDownOn(attempt, question))
        return context.json({ code: 500, msg: '服务器内部错误' }, 500)
      keepAnswer(learner, attempt, question, { result, answerScore, answerContent })
      return ok(context)
    }),
  )
  .post(
    '/api-pro/exam/paper/paperSubmit',
    forMember(async (context, member) => {
      const { id, isEnd, status, userScore, answerTime } = await parametersOf<Submitted>(context)
      const attempt = openAttempt(learnerOf(member), id)
      // Naming the four fields keeps anything else in the request body out of the attempt.
      Object.assign(attempt, { isEnd, status, userScore, answerTime })
      // On submission createTime moves to the present; a request with a falsy isEnd leaves it
      // alone.
      if (isEnd) attempt.createTime = now()
      return ok(context)
    }),
  )
