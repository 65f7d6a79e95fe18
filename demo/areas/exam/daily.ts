/*
 * Serves the daily practice: today's state, a calendar, a ranking and the paper to start. No
 * separate record of punch-ins is kept; they are derived from submitted attempts on daily papers.
 * A day is checked by asking dailyPaper for that day's paper and looking up its id among those
 * attempts.
 */
import { Hono, type Context } from 'hono'
import { forMember, memberOf, ok, parametersOf, refuse } from '../../answers'
import { countsOf } from '../../data/exam/learner'
import { dailyPaper, paperTypes } from '../../data/exam/papers'
import { callerOf, isOfMajor, percent } from '../../data/exam/progress'
import { asRanked, rivals } from '../../data/exam/rivals'
import { subjectWithId } from '../../data/exam/subjects'
import { studied } from '../../data/studied'
import { dayAhead } from '../../dates'

/**
 * The first ten characters are the date without the time, the form in which days are compared and
 * sent.
 */
const dayAgo = (days: number) => dayAhead(-days).slice(0, 10)

/** Submitting a day's paper counts as that day's punch-in. */
const handedIn = (context: Context) =>
  callerOf(context).attempts.filter(
    ({ paperType, isEnd }) => paperType === paperTypes.daily && isEnd,
  )

/** The submitted attempts by the id of their daily paper. */
const punchIns = (context: Context, subjectId: unknown) =>
  new Map(
    handedIn(context)
      .filter((attempt) => attempt.subjectId == subjectId)
      .map((attempt) => [attempt.paperId, attempt]),
  )

/**
 * The day counts fall with the place: 96 for the first rival, 96 - 18 = 78 at index 10 and 96 - 89
 * = 7 at index 49.
 */
const leaders = () =>
  rivals(50).map((rival, place) => ({ ...rival, day: 96 - Math.ceil(place * 1.8) }))

export default new Hono()
  .post('/api-pro/exam/everyday/getData', async (context) => {
    const { specialtyId, subjectId } = await parametersOf(context)
    // Without a subjectId, the subject of the last punch-in within the major is used, and failing
    // that the major's first subject.
    const subject = subjectWithId(
      subjectId ??
        handedIn(context).findLast(isOfMajor(specialtyId))?.subjectId ??
        studied(specialtyId)?.subjects[0]?.value,
    )
    if (!subject) return ok(context)
    // Keyed by paper, so submitting the same day's paper twice counts as one day and the later
    // attempt is kept.
    const days = punchIns(context, subject.value)
    const today = days.get(dailyPaper(subject.value, dayAgo(0))!.id)
    // memberNum is computed from the subject's id, so it stays the same between requests. Subject
    // 95 gives 217 + 5 * 23 = 332, and 333 once the caller has punched in.
    return ok(context, {
      subjectId: subject.value,
      subjectName: subject.label,
      clockDay: days.size,
      isClock: today ? 1 : -1,
      accuracy: today ? percent(countsOf(today.answers.values()).rightNum, today.questionNum) : 0,
      memberNum: 217 + (subject.value % 90) * 23 + (today ? 1 : 0),
    })
  })
  .get('/api-pro/exam/everyday/getClockList/:subjectId', (context) => {
    const subject = subjectWithId(context.req.param('subjectId'))
    if (!subject) return refuse(context, 500, '科目不存在')
    const days = punchIns(context, subject.value)
    // Starts with today and goes back fourteen days.
    return ok(
      context,
      Array.from({ length: 15 }, (_, back) => dayAgo(back)).map((day) => ({
        day,
        isClock: Number(days.has(dailyPaper(subject.value, day)!.id)),
      })),
    )
  })
  .get('/api-pro/exam/everyday/getTopList/:subjectId', (context) => {
    const subject = subjectWithId(context.req.param('subjectId'))
    if (!subject) return ok(context, [])
    const member = memberOf(context)
    const own = { ...(member && asRanked(member)), day: punchIns(context, subject.value).size }
    // The sort is stable and the learner is added last, so on a tie the rivals stay ahead.
    const listed = [...leaders(), own].toSorted((a, b) => b.day - a.day)
    // These rows are copies in the order of `listed`, so the position has to be found there, where
    // `own` is still the same object. Past the first fifty the rank is estimated: 2 days give 240
    // - 50 = 190.
    const ranked = listed.map((row, place) => ({ ...row, ranking: place + 1 }))
    // Many other learners, who have only just begun, come after the listed ones.
    const standing = ranked.slice(0, 50)[listed.indexOf(own)] ?? {
      ...own,
      ranking: 240 - own.day * 25,
    }
    // The learner's own row comes first, and again at its place if it is among the fifty.
    return ok(context, [standing, ...ranked.slice(0, 50)])
  })
  .post(
    '/api-pro/exam/everyday/getEveryDayQuestionList',
    forMember(async (context) => {
      const { subjectId, date } = await parametersOf(context)
      // Today's date alone is accepted; any other makes `paper` false and ends in the refusal.
      const paper = date === dayAgo(0) && dailyPaper(subjectId, date)
      return paper ? ok(context, paper.id) : refuse(context, 500, '这一天没有可以打卡的练习')
    }),
  )
