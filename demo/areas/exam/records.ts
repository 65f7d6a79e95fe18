/*
 * Sums up a learner's work within a major and lists the attempts behind it. Both routes first
 * narrow the attempts with isOfMajor.
 */
import { Hono } from 'hono'
import { forMember, ok, rows } from '../../answers'
import { attemptRow, countsOf } from '../../data/exam/learner'
import { learnerOf } from '../../data/exam/learners'
import { paperTypes } from '../../data/exam/papers'
import { isOfMajor, percent } from '../../data/exam/progress'

/** Exercises are not worth a hundred marks, so they do not count as papers. */
const exercises: number[] = [paperTypes.chapter, paperTypes.chapterReal, paperTypes.daily]

export default new Hono()
  .get(
    '/api-pro/exam/user/getQuestionData',
    forMember((context, member) => {
      const attempts = learnerOf(member).attempts.filter(
        isOfMajor(context.req.query('specialtyId')),
      )
      // Exercises and unfinished attempts count here. The answers are joined without merging, so a
      // question answered in two attempts counts twice.
      const { answerNum, rightNum } = countsOf(
        attempts.flatMap(({ answers }) => [...answers.values()]),
      )
      const papers = attempts.filter(
        ({ isEnd, paperType }) => isEnd && !exercises.includes(paperType),
      )
      const marks = papers.reduce((sum, { userScore }) => sum + userScore, 0)
      // The average of 70 and 85 is 77.5 and is sent as 78. Without papers `&&` yields the 0
      // itself, which avoids dividing by zero.
      return ok(context, {
        accuracy: percent(rightNum, answerNum),
        answerNum,
        avgScore: papers.length && Math.round(marks / papers.length),
        paperNum: papers.length,
      })
    }),
  )
  .get(
    '/api-pro/exam/user/getExamHis',
    forMember((context, member) => {
      const { specialtyId, subjectId, paperType } = context.req.query()
      // Query values are text, hence the conversion of the ids. A parameter that is left out does
      // not restrict the list.
      const attempts = learnerOf(member)
        .attempts.filter(isOfMajor(specialtyId))
        .filter((attempt) => subjectId === undefined || `${attempt.subjectId}` === subjectId)
        .filter((attempt) => paperType === undefined || `${attempt.paperType}` === paperType)
      // Puts the latest attempt first; toReversed makes a new array and leaves the one it is
      // called on in order.
      return rows(context, attempts.toReversed().map(attemptRow))
    }),
  )
