/*
 * Lists a learner's timed exams by state, counts them for each tab and ranks the results of one
 * exam. The state is not stored with the exam but comes from standingIn for the learner concerned.
 * The list and the counts both use examsOf, so the number on a tab agrees with its content.
 */
import { Hono } from 'hono'
import { forMember, memberOf, ok, refuse, rows } from '../../answers'
import { learnerOf } from '../../data/exam/learners'
import { asRanked, rivals } from '../../data/exam/rivals'
import { examStatus, standingIn } from '../../data/exam/standing'
import { isEnteredFor, timedExamsOf, timedExamWithId } from '../../data/exam/timedExams'
import type { Member } from '../../data/members'

const { waiting, inProgress, marking, passed, failed, absent } = examStatus
/** The states that each tab of the list shows, by the tab's `status`. */
const tabs: number[][] = [
  Object.values(examStatus),
  [waiting, inProgress],
  [marking, passed, failed],
  [absent],
]

/** The school enters learners for its exams as soon as they have started to practise. */
function examsOf(member: Member, majorId: unknown, tab: number) {
  const learner = learnerOf(member)
  if (learner.attempts.length === 0) return []
  return timedExamsOf(majorId)
    .filter(({ timingId }) => isEnteredFor(member.userId, timingId))
    .map((exam) => {
      const { status, examNum, answerId, answerDate, userScore } = standingIn(learner, exam)
      // The rules go out as JSON text, replacing the object that the spread brings along.
      const rules = JSON.stringify(exam.rules)
      return { ...exam, rules, status, examNum, answerId, answerDate, userScore }
    })
    .filter(({ status }) => tabs[tab]?.includes(status))
}

const counts = forMember((context, member) => {
  // The names follow the order of `tabs`, so the two must change together. The third count
  // includes failed exams, and the fourth is the absences.
  const [total, ing, success, fail] = tabs.map(
    (_, tab) => examsOf(member, context.req.param('majorId'), tab).length,
  )
  return ok(context, { total, ing, success, fail })
})

export default new Hono()
  .get(
    '/api-pro/exam/timing/byType',
    forMember((context, member) => {
      const { specialtyId, status } = context.req.query()
      // A missing status becomes NaN, for which there is no tab, so the list is empty.
      return ok(context, examsOf(member, specialtyId, Number(status)))
    }),
  )
  .get('/api-pro/exam/timing/num/', counts)
  .get('/api-pro/exam/timing/num/:majorId', counts)
  .get('/api-pro/exam/timing/ranking/:timingId', (context) => {
    const exam = timedExamWithId(context.req.param('timingId'))
    if (!exam) return refuse(context, 500, '考试不存在')
    // Scores fall with the place: 98 for the first rival, 98 - 15 = 83 at index 10.
    const ranked = rivals(44).map((rival, place) => ({
      ...rival,
      score: 98 - Math.ceil(place * 1.5),
    }))
    const member = memberOf(context)
    const own = member && standingIn(learnerOf(member), exam)
    // The learner joins the ranking once the exam is marked. Without a login `own` is undefined
    // and the rivals stand alone.
    if (own?.status === passed || own?.status === failed)
      ranked.push({ ...asRanked(member!), score: own.userScore })
    // The learner was added last and the sort is stable, so a tie leaves the rivals in front.
    return rows(
      context,
      ranked.toSorted((a, b) => b.score - a.score),
    )
  })
