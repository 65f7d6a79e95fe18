/*
 * Keeps one practice record per user in memory and fills in a past for the members listed in
 * `practised`. The first call of `learnerOf` creates the record, and later calls return the same
 * object, so changes to it last as long as the module. A past starts as a plan of sittings, which
 * are then played through one by one, question by question. Favourites and cleared errors come
 * last, because clearing draws on the error book that the sittings have filled.
 */
import { dayAhead, hoursAgo } from '../../dates'
import { studied } from '../studied'
import { chaptersOf } from './chapters'
import { begin, keepAnswer, type Answer, type Attempt, type Learner } from './learner'
import { chapterPaper, dailyPaper, paperWithId, type Paper } from './papers'
import { questionsUnder, type Question } from './questions'
import { isEnteredFor, timedExamsOf } from './timedExams'

/** The members who have practised before, each with the major. */
const practised: Record<number, number> = { 998: 11, 1001: 11, 1003: 9001 }

const learners = new Map<number, Learner>()

/**
 * The record goes into the map before its past is built, so a lookup made meanwhile would find
 * this one and not start a second.
 */
export function learnerOf({ userId }: { userId: number }): Learner {
  if (!learners.has(userId)) {
    const learner = {
      userId,
      attempts: [],
      errorBook: new Map(),
      cleared: [],
      favourites: new Map(),
    }
    learners.set(userId, learner)
    if (practised[userId]) livePast(learner, practised[userId])
  }
  return learners.get(userId)!
}

/**
 * Whatever is set here besides `paper`, `slips` and `stopsAt` is handed on to `begin` as a field
 * of the attempt.
 */
interface Sitting extends Partial<Attempt> {
  paper: Paper
  createTime: string
  /** How many of ten questions go wrong. */
  slips: number
  /** Where an unfinished attempt stopped. */
  stopsAt?: number
}

function livePast(learner: Learner, majorId: number) {
  // A major in `practised` must be known and have at least two subjects, since both are used
  // without a check.
  const [first, second] = studied(majorId)!.subjects.map(({ value }) => value) as [number, number]
  const timed = exams(majorId).filter(({ timingId }) =>
    isEnteredFor(learner.userId, Number(timingId)),
  )
  const sittings = [...practice(first, second), ...punchIns(first), ...timed]
  // Sittings must be played in order of time, because `standingIn` takes a learner's last attempt
  // in an exam as the latest.
  for (const sitting of sittings.toSorted((a, b) => a.createTime.localeCompare(b.createTime)))
    sit(learner, sitting)

  const liked = [first, second].flatMap((subject) => questionsUnder(chaptersOf(subject)))
  // Picks the questions at 7, 36, 65 and so on, dated 20, 19 and 18 days ago. Rising dates matter:
  // `ownQuestions` reverses the map to put the newest first.
  for (const [place, question] of liked.filter((_, index) => index % 29 === 7).entries())
    learner.favourites.set(question.id, { question, createTime: dayAhead(place - 20, '21:10:00') })
  for (const { question } of [...learner.errorBook.values()].slice(0, 6)) {
    learner.errorBook.delete(question.id)
    learner.cleared.push(question)
  }
}

function practice(first: number, second: number): Sitting[] {
  // The place must be one that `papersOf` lists. For subject 1101, 506 gives 1101506, last year's
  // first past paper.
  const paper = (subject: number, place: number) => paperWithId(subject * 1000 + place)!
  const section = (subject: number, place: number, isReal = false) =>
    chapterPaper(chaptersOf(subject)[0]!.children[place]!, isReal)
  const on = (days: number) => ({ createTime: dayAhead(days, '20:35:12') })
  return [
    { paper: section(first, 0), ...on(-26), slips: 3 },
    { paper: section(second, 0), ...on(-24), slips: 4 },
    { paper: section(first, 0, true), ...on(-22), slips: 2, filterType: 2 },
    { paper: paper(first, 506), ...on(-18), slips: 5 },
    { paper: paper(second, 504), ...on(-15), slips: 3 },
    { paper: paper(first, 900), ...on(-12), slips: 4 },
    { paper: paper(first, 601), ...on(-9), slips: 3 },
    { paper: paper(first, 506), ...on(-7), slips: 2 },
    { paper: paper(first, 805), ...on(-6), slips: 2 },
    { paper: paper(first, 700), ...on(-4), slips: 1 },
    { paper: paper(first, 505), ...on(-2), slips: 3, stopsAt: 5 },
    { paper: section(first, 1), ...on(-1), slips: 2, stopsAt: 6 },
  ]
}

/** Daily papers of three weeks, with a few gaps. Today's is still to do. */
const punchIns = (subjectId: number): Sitting[] =>
  Array.from({ length: 21 }, (_, day) => dayAhead(day - 21, '07:42:30'))
    .filter((_, day) => day % 6 !== 3)
    .map((createTime, day) => ({
      paper: dailyPaper(subjectId, createTime)!,
      createTime,
      slips: day % 3,
    }))

/** Together with the exams that nobody took, these show every state of a timed exam. */
function exams(majorId: number): Sitting[] {
  const all = timedExamsOf(majorId)
  const at = (place: number, days: number, slips: number): Sitting => ({
    paper: paperWithId(all[place]!.paperId)!,
    timingId: all[place]!.timingId,
    createTime: dayAhead(days, '19:20:45'),
    status: all[place]!.rules.seePaperType === 1 ? 2 : 1,
    slips,
  })
  // Five minutes ago, whatever the time of day. The fixed evening hour of `at` could still lie
  // ahead.
  const justNow = hoursAgo(5 / 60)
  return [
    { ...at(2, 0, 3), createTime: justNow, stopsAt: 3 },
    at(3, -9, 6),
    at(3, -3, 1),
    at(4, -5, 7),
    at(5, -2, 3),
    at(9, -11, 2),
    at(10, -19, 2),
  ]
}

function sit(learner: Learner, { paper, slips, stopsAt, ...given }: Sitting) {
  const attempt = begin(learner, paper, { isEnd: stopsAt ? 0 : 1, ...given })
  for (const [place, question] of paper.questions().slice(0, stopsAt).entries()) {
    // As 7 and 10 share no factor, ten questions in a row give ten different remainders, and
    // exactly `slips` of them go wrong. With an attempt id ending in 3 and 3 slips, these are
    // places 1, 4 and 7.
    const answer = answerTo(question, (place * 7 + attempt.id) % 10 < slips)
    keepAnswer(learner, attempt, question, answer, attempt.createTime)
    attempt.userScore += answer.answerScore
    attempt.answerTime += 41 + ((place + slips) % 5) * 9
  }
}

function answerTo(question: Question, slips: boolean): Answer {
  const { questionType, correct, score, questionItemObjects, analyze } = question
  if (!slips)
    return {
      result: 1,
      answerScore: score,
      answerContent: correct || analyze.replace(/<.*?>/g, ''),
    }
  // Half right: only the first letter is chosen. A point's multiple-choice questions have ids
  // ending in 04 and 05, so this happens to the second.
  if (questionType === 2 && question.id % 2)
    return { result: 2, answerScore: question.lessScore, answerContent: correct[0]! }
  const other = questionItemObjects?.find(({ prefix }) => !correct.includes(prefix))
  return { result: 3, answerScore: 0, answerContent: other?.prefix ?? '记不清了' }
}
