/*
 * Compares, for each subject of a major, what the learner has done with what there is: questions,
 * points and video lessons. Answers, finished videos and video courses are collected once before
 * the loop, and each subject then picks its own share from them.
 */
import { Hono } from 'hono'
import { forMember, rows } from '../../answers'
import { videosOf } from '../../data/course/chapters'
import { logsOf } from '../../data/course/videoLogs'
import { courseTypes, coursesOf } from '../../data/courses'
import { chaptersOf, pointsOf } from '../../data/exam/chapters'
import { countsOf, latestAnswers } from '../../data/exam/learner'
import { learnerOf } from '../../data/exam/learners'
import { questionsUnder, type Question } from '../../data/exam/questions'
import { studied } from '../../data/studied'

/** A learner has mastered a point with this many right answers to its ten questions. */
const mastered = 7

export default new Hono().get(
  '/api-pro/exam/user/getReportList',
  forMember((context, member) => {
    const major = studied(context.req.query('specialtyId'))
    // An unknown major gives an empty list and not an error.
    if (!major) return rows(context, [])
    const learner = learnerOf(member)
    const answers = latestAnswers(learner)
    // Looks the questions up in the latest answers, with undefined for those not answered. It
    // serves the whole subject as well as single points, so both rest on the same answers.
    const countsIn = (questions: Question[]) => countsOf(questions.map(({ id }) => answers.get(id)))
    const finished = logsOf(member.userId).filter(({ playEnd }) => playEnd)
    const classes = coursesOf(major).filter(({ courseType }) => courseType === courseTypes.video)

    const reports = major.subjects.map(({ value, label }) => {
      const points = pointsOf(chaptersOf(value))
      const questions = questionsUnder(points)
      const { answerNum, rightNum } = countsIn(questions)
      const lessons = classes.filter(({ subjectId }) => subjectId === value).flatMap(videosOf)
      // lxOk is the share of right answers: 7 of 9 give 78, and none answered gives 0 without a
      // division. questionOkCount is the number answered, right or wrong. A lesson counts once
      // however many finished logs it has.
      return {
        subjectName: label,
        lxCount: learner.attempts.filter(({ subjectId }) => subjectId === value).length,
        lxOk: answerNum && Math.round((rightNum * 100) / answerNum),
        courseOkCount: lessons.filter(({ chapterId }) =>
          finished.some((log) => log.moduleId === chapterId),
        ).length,
        courseCount: lessons.length,
        questionOkCount: answerNum,
        questionCount: questions.length,
        knowOkCount: points.filter(
          (point) => countsIn(questionsUnder([point])).rightNum >= mastered,
        ).length,
        knowCount: points.length,
      }
    })
    return rows(context, reports)
  }),
)
