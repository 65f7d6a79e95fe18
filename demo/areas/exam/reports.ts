/*
 * Builds the report on one attempt, by section and in total, and adds the standing in a timed exam
 * if the request names one. Two routes share the handler, so papers and chapters get the same
 * report.
 */
import { Hono } from 'hono'
import { forMember, ok, refuse } from '../../answers'
import {
  attemptRow,
  attemptWithId,
  countsOf,
  questionsOf,
  type Attempt,
  type Learner,
} from '../../data/exam/learner'
import { learnerOf } from '../../data/exam/learners'
import { scoreOf } from '../../data/exam/papers'
import { inGroups } from '../../data/exam/questions'
import { standingIn } from '../../data/exam/standing'
import { timedExamWithId } from '../../data/exam/timedExams'

function reportOn(attempt: Attempt) {
  const questions = questionsOf(attempt)
  // A report does not say whether its attempt was submitted.
  const { isEnd: _isEnd, ...row } = attemptRow(attempt)
  const items = inGroups(questions).map((group) => {
    // Unanswered questions stay in the array as undefined, which keeps one item per question. With
    // 5 questions and 3 answers, notNum is 5 - 3 = 2.
    const answers = group.questions.map(({ id }) => attempt.answers.get(id))
    const { rightNum, partNum, errorNum, answerNum } = countsOf(answers)
    return {
      name: group.name,
      notNum: answers.length - answerNum,
      wrongNum: errorNum,
      partNum,
      replyNum: rightNum,
      questionItems: answers.map((answer) => ({ result: answer?.result ?? 0 })),
    }
  })
  const totalNum = questions.length
  const score = scoreOf(questions)
  // Both score and paperScore are the marks the paper offers. The fields after the spread replace
  // any of the same name in the row.
  return { ...row, score, paperScore: score, totalNum, notNum: totalNum - row.answerNum, items }
}

/** What only the report on a timed exam says. */
function examResult(learner: Learner, timingId: unknown) {
  const exam = timedExamWithId(timingId)
  // Spreading an empty object adds nothing, so other reports simply lack these fields.
  if (!exam) return {}
  const { status, attempts, maxUserScore } = standingIn(learner, exam)
  const history = attempts.filter(({ isEnd }) => isEnd).map(attemptRow)
  // The newest score is that of the last submitted attempt, or 0 before the first submission.
  return { status, history, maxUserScore, newUserScore: history.at(-1)?.userScore ?? 0 }
}

const report = forMember((context, member) => {
  const learner = learnerOf(member)
  const attempt = attemptWithId(learner, context.req.param('id'))
  if (!attempt) return refuse(context, 500, '答题记录不存在')
  // The exam's fields come second and win where both parts have the same name.
  return ok(context, {
    ...reportOn(attempt),
    ...examResult(learner, context.req.query('timingId')),
  })
})

export default new Hono()
  .get('/api-pro/exam/paper/getReport/:id', report)
  .get('/api-pro/exam/know/getReport/:id', report)
