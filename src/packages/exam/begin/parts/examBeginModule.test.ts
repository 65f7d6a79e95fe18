/*
 * Runs the whole exam page module without a browser page, against a simulated phone and a fake
 * service, and checks which calls go out and what the learner sees. A test opens an attempt with
 * `open`, changes `service` or `taken` to play the other side, acts on the attempt, and calls
 * `pass` so that timers, storage and requests can settle before it looks at `sent`. `openAgain`
 * keeps what the phone has stored, which makes it a reload. The variables `service`, `calls`,
 * `taken` and `scope` are shared by all tests and are set anew for each one, the scope at its
 * first opening.
 */
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest'
import { effectScope, nextTick, reactive, type EffectScope } from 'vue'
import { totalsOf } from '@/domain/answering/totals'
import type { Result } from '@/domain/answering/types'
import { lastingModal, modal, toast } from '@/platform/feedback'
import { closePage, redirectTo, topPage } from '@/platform/pages'
import { parseQuery } from '@/platform/pages/address'
import { setStorage } from '@/platform/storage'
import { sendAllOwed, stillOwed } from '@/request/owed'
import { useRootStore } from '@/store'
import { startPhone } from '@tests/unit/phone'
import { answerWith, type Call } from '@tests/unit/service'
import { examBeginModule } from './examBeginModule'

vi.mock('@/platform/feedback')
// The rest of the module stays real. `pagePath` therefore builds true addresses, and tests can
// compare the full address that `redirectTo` receives.
vi.mock('@/platform/pages', async (original) => ({
  ...(await original()),
  closePage: vi.fn(),
  redirectTo: vi.fn(),
  topPage: vi.fn(),
}))

const good = (data?: unknown) => ({ code: 200, data })
/**
 * A refusal is a proper response whose body carries code 500. It differs from `breakdown` further
 * down, where the HTTP status itself is 500 and the service has decided nothing.
 */
const refusal = () => ({ code: 500, msg: '试卷已提交' })
/**
 * Rejects as `fetch` does when the network fails. The caller cannot know whether the request
 * arrived, which is what puts a finish in doubt.
 */
const silence = () => Promise.reject(new TypeError('Failed to fetch'))

/**
 * Eight questions of 5 points make the 40 that tests expect as `paperScore`. A change here also
 * breaks the expected orders, numbers and lists of answers.
 */
const questionItems = [1, 2, 3, 4, 5, 6, 7, 8].map((id) => ({ id, score: 5 }))
const options = [...'ABCDE'].map((prefix) => ({ prefix, content: prefix }))

/** Answers that replace the usual ones, by the name of the request. */
let service: Record<string, (call: Call) => unknown>
let calls: Call[]
/** The answers that the service has accepted, by question. */
let taken: Map<unknown, object>
let scope: EffectScope

/**
 * Takes the piece at index 4 of the path, so `/a/b/c/paperSubmit` gives `paperSubmit`.
 */
const nameOf = ({ path }: Call) => path.split('/')[4]!
const sent = (name: string) =>
  calls
    .filter((call) => nameOf(call) === name)
    .map(({ body, query }): Record<string, unknown> => {
      // The school and the major are left out, so that tests with an exact `toEqual` compare just
      // the fields that belong to the call itself.
      const { orgDeptId: _school, specialtyId: _major, ...own } = body ?? query
      return own
    })

/**
 * The service on a good day. It remembers each answer it gets and shows it on the next card. Any
 * request that is neither an answer nor a card falls through to the last line, and its code 200 is
 * also what makes a `paperSubmit` count as accepted.
 */
function usually(call: Call) {
  const { questionId, result, answerScore, answerContent } = call.body ?? {}
  if (nameOf(call) === 'addAnswerLog') taken.set(questionId, { result, answerScore, answerContent })
  if (nameOf(call).endsWith('Card'))
    return good([{ name: '单选题', questionItems: questionItems.map(asTaken) }])
  return good({ id: call.query.questionId, questionType: 1, questionItemObjects: options })
}

/**
 * Spreading a missing entry adds nothing, so a question without an accepted answer keeps just its
 * id and score.
 */
const asTaken = (question: { id: number }) => ({ ...question, ...taken.get(question.id) })

beforeEach(() => {
  // `setImmediate` must stay real, because `pass` uses it to wait for work that does not depend on
  // the fake clock.
  vi.useFakeTimers({
    toFake: ['setTimeout', 'clearTimeout', 'setInterval', 'clearInterval', 'Date'],
  })
  // This empties the recorded calls but keeps replies set with `mockResolvedValue`. A test that
  // depends on the answer to a dialog should set it itself.
  vi.clearAllMocks()
  service = {}
  taken = new Map()
  // `service` is looked up at the moment of each call. A test can therefore replace a single
  // answer or the whole object while an attempt is open.
  calls = answerWith((call) => (service[nameOf(call)] ?? usually)(call))
})
afterEach(async () => {
  // Stopping the scope removes watchers and document listeners, which would otherwise react to the
  // next test. The work under way then gets to finish while the clock is still fake.
  scope.stop()
  await pass()
  vi.useRealTimers()
})

/** Lets the time pass, and the disk and the service finish their work. */
async function pass(milliseconds = 0) {
  await vi.advanceTimersByTimeAsync(milliseconds)
  // Advancing the fake clock does not finish storage access or long chains of promises. These
  // rounds do. Work that sets a new timer during them needs another call of `pass`, which is why
  // some tests wait in several steps.
  for (let round = 0; round < 300; round++) await new Promise(setImmediate)
}

async function openAgain(query: string) {
  const page = { query: parseQuery(`paperKnowId=3&answerId=7&${query}`) } as never
  // The result opens only if the top page is the very page that the attempt was given, so both
  // must be the same object.
  vi.mocked(topPage).mockReturnValue(page)
  // The earlier attempt has to stop first. Two live scopes would both react to the clock and to
  // the document's events.
  scope?.stop()
  scope = effectScope()
  // The scope takes the place of a component, so `onScopeDispose` and `watch` work and end with
  // it. `reactive` unwraps the refs, which lets tests read `attempt.card.questionIndex` without
  // `.value`.
  const attempt = scope.run(() => reactive(examBeginModule.setup(page)))!
  // No component is mounted, so the test itself has to load the card and tell the module that the
  // page is shown.
  attempt.card.loadData()
  attempt.shown()
  await pass()
  return attempt
}

type Attempt = Awaited<ReturnType<typeof openAgain>>

/**
 * Starts the phone with member 1 signed in, plus whatever the test wants to find in storage, such
 * as the rules of the exam. This must come before the module is set up.
 */
async function open(query: string, stored = {}) {
  await startPhone({ userInfo: { userId: 1 }, token: 'token', ...stored })
  return openAgain(query)
}

/**
 * `number` is the place on the card, counted from 1. A result of 1 earns the full 5 points and any
 * other earns 0, so `answer(2, 3)` is a wrong answer to the second question.
 */
const answer = (number: number, userResult: Result = 1, userAnswer = 'A') => ({
  question: { number, questionType: 1 },
  userAnswer,
  userResult,
  userScore: userResult === 1 ? 5 : 0,
  answerStateClass: 'blue' as const,
})

const paper = { paperId: '3', answerId: '7' }
const chapter = { knowledgeId: '9', answerId: '7' }

// Each row holds the mode, the request that fetches the card, what that request must ask for, and
// the names of the other calls in their order. Modes with an empty last column must not change
// anything at the service, even if an answer is given.
test.each([
  ['test&isOriginal=0', 'answerCard', paper, 'startAnswer addAnswerLog'],
  ['exam&isOriginal=2', 'answerCard', { ...paper, isOriginal: '2' }, 'startAnswer addAnswerLog'],
  ['timingExam', 'answerCard', paper, 'startAnswer addAnswerLog'],
  ['chapter', 'knowledgeCard', chapter, 'startAnswer addAnswerLog'],
  ['chapterTrue', 'knowledgeCard', { ...chapter, isReal: '1' }, 'startAnswer addAnswerLog'],
  [
    'error&subjectId=null&questionType=0',
    'getMyQuestionCard',
    { type: 'error', knowledgeId: '9' },
    'delErrorQuestion',
  ],
  [
    'star&subjectId=4&knowledgeId=undefined',
    'getMyQuestionCard',
    { type: 'star', subjectId: '4' },
    '',
  ],
  ['paperLookAnalysis', 'answerCard', paper, ''],
  ['paperLookAnalysis&action=chapterTrue', 'knowledgeCard', { ...chapter, isReal: '1' }, ''],
  ['paperLookError', 'answerCard', { ...paper, error: '1' }, ''],
  ['paperOnlyError', 'answerCard', paper, ''],
  ['knowLookAnalysis&action=chapterTrue', 'knowledgeCard', { ...chapter, isReal: '1' }, ''],
  ['knowLookError', 'knowledgeCard', { ...chapter, error: '1' }, ''],
  ['test&lookAnalysis=true', 'answerCard', paper, ''],
])('the calls of the mode %s', async (mode, card, asked, others) => {
  // The mode comes last, so a row can add parameters or replace `knowledgeId`. The star row does
  // so with the text `undefined`, which must not reach the service, and neither may the text
  // `null` of the error row.
  const attempt = await open(`knowledgeId=9&examType=${mode}`)
  attempt.answers.answerChange(answer(1))
  attempt.nextQuestion()
  await pass()
  expect(sent(card)).toEqual([asked])
  // Loading questions is left out, because how many are fetched says nothing about the mode.
  const names = calls.map(nameOf).filter((name) => ![card, 'getQuestionInfoById'].includes(name))
  expect(names.join(' ')).toBe(others)
})

test('a timed exam is shuffled, and has the same order when the learner continues it', async () => {
  const order = (attempt: Attempt) => ({
    questions: attempt.card.questionList.map(({ id }) => id),
    options: attempt.questions.curQuestion!.questionItemObjects,
  })
  const first = order(await open('examType=timingExam', { examConfig: { examOrder: '1,2' } }))
  const plain = { questions: questionItems.map(({ id }) => id), options }
  expect(first.questions).not.toEqual(plain.questions)
  // `toSorted` compares as text here, which gives the right order only while the ids have a single
  // digit.
  expect(first.questions.toSorted()).toEqual(plain.questions)
  expect(first.options).not.toEqual(options)
  expect(order(await openAgain('examType=timingExam'))).toEqual(first)
  // The rules with the shuffle are still stored, but they must not touch an exam that is not
  // timed.
  expect(order(await openAgain('examType=exam'))).toEqual(plain)
})

test('a shuffled exam keeps the questions of each case together and in order', async () => {
  // Questions 1 and 2 get parent 1, questions 3 and 4 get parent 2, and so on.
  const inPairs = questionItems.map((item) => ({ ...item, parentId: Math.ceil(item.id / 2) }))
  service.answerCard = () => good([{ name: '材料题', questionItems: inPairs }])
  const attempt = await open('examType=timingExam', { examConfig: { examOrder: '1' } })
  const ids = attempt.card.questionList.map(({ id }) => Number(id))
  // If pairs stay together, the even places hold the first question of each pair. With the firsts
  // 5, 1, 7, 3, the last check expects 5, 6, 1, 2, 7, 8, 3, 4.
  const firsts = ids.filter((_, place) => place % 2 === 0)
  expect(firsts).not.toEqual([1, 3, 5, 7])
  expect(firsts.toSorted()).toEqual([1, 3, 5, 7])
  expect(ids).toEqual(firsts.flatMap((id) => [id, id + 1]))
})

test('the text of a case stays while another of its questions is loading', async () => {
  const inCase = questionItems.map((item) => ({ ...item, parentId: 9 }))
  service.answerCard = () => good([{ name: '听力题', questionItems: inCase }])
  service.getQuestionInfoById = () => good({ questionType: 1, parentTitleContent: '录音' })
  const attempt = await open('examType=test')
  service.getQuestionInfoById = () => new Promise(() => {})
  // The page loads one question ahead, so question 2 would already be there. Question 8 is not,
  // and its request never ends, which holds the page in the state between two questions.
  attempt.goToQuestion(8)
  expect(attempt.questions).toMatchObject({ curQuestion: undefined, material: '录音' })
})

test('a mock exam of 0 minutes has no limit', async () => {
  const attempt = await open('examType=exam&examTime=0')
  await pass(3_600_000)
  expect([attempt.isClosed(), sent('paperSubmit')]).toEqual([false, []])
})

test.each(['timingExam&examTime=600', 'exam&examTime=10'])(
  'a reload does not restart the countdown in the mode %s',
  async (mode) => {
    // The timed mode gives its time in seconds and the other in minutes, so both rows begin with
    // 600 seconds.
    await open(`examType=${mode}`)
    await pass(100_000)
    const another = await openAgain(`examType=${mode}&answerId=8`)
    expect(another.countdown.seconds).toBe(600)
    const again = await openAgain(`examType=${mode}`)
    // 100 of the 600 seconds ran before the reload, which leaves 500. The used time is the limit
    // less what is left, 600 - 500 = 100.
    expect(again.countdown).toMatchObject({ seconds: 500, useSeconds: 100 })
  },
)

test('a timed exam that the school makes longer counts on, even after a reload', async () => {
  const mode = 'examType=timingExam&examTime=600'
  const attempt = await open(mode)
  service.getPaperInfo = () => good({ id: 3, suggestTime: 25 })
  await pass(600_000)
  // The service gives minutes: 25 * 60 = 1500 seconds, which is 900 more than the limit of 600.
  // After 600 seconds, 600 + 900 - 600 = 900 are left, and 1500 - 900 = 600 are used.
  expect(attempt.countdown).toMatchObject({ seconds: 900, useSeconds: 600 })
  const again = await openAgain(mode)
  expect(again.countdown).toMatchObject({ seconds: 900, useSeconds: 600 })
  expect(sent('paperSubmit')).toEqual([])
  // The end is reached again at 1500 seconds. The service repeats the same limit, which adds
  // nothing this time, so the paper goes in.
  await pass(900_000)
  expect(sent('paperSubmit')).toMatchObject([{ answerTime: 1500 }])
})

test('a timed exam ends three seconds after its time if the school does not say more', async () => {
  await open('examType=timingExam&examTime=600')
  service.getPaperInfo = () => new Promise(() => {})
  await pass(600_000)
  expect(sent('paperSubmit')).toEqual([])
  // The question for more time is given up after exactly this wait. If it had no limit, a silent
  // service would keep the exam open.
  await pass(3000)
  expect(sent('paperSubmit')).toHaveLength(1)
})

test('a phone that sleeps while it asks for a longer time asks again when it wakes', async () => {
  const attempt = await open('examType=timingExam&examTime=600')
  service.getPaperInfo = () => new Promise(() => {})
  await pass(600_000)
  service.getPaperInfo = () => good({ id: 3, suggestTime: 25 })
  // Moves the date without firing a timer, as a sleeping phone does. When the wait of three
  // seconds ends, 303 seconds have passed since the question, so its failure counts for nothing
  // and it is asked again.
  vi.setSystemTime(Date.now() + 300_000)
  await pass(3000)
  expect(sent('paperSubmit')).toEqual([])
  // The new limit is 1500 seconds, and 600 + 300 + 3 = 903 of them have passed.
  expect(attempt.countdown.seconds).toBe(597)
})

test('a timed exam that its learner leaves while the school is asked for more time is handed in', async () => {
  const attempt = await open('examType=timingExam&examTime=600')
  service.getPaperInfo = () => new Promise(() => {})
  await pass(600_000)
  // With the scope stopped, the check in `useTimeUp` no longer finishes anything. The hand-in has
  // to come from closing the page, or the paper would be lost.
  attempt.closed()
  scope.stop()
  await pass()
  expect(sent('paperSubmit')).toHaveLength(1)
})

test('an exam follows its own rules, whatever exam was opened since', async () => {
  // The plain key holds the rules of exam 13, and the other key those of exam 12, which is open
  // here. Both checked fields tell them apart: the rules of exam 13 would give the status 1.
  const attempt = await open('examType=timingExam&timingId=12', {
    examConfig: { timingId: 13, seePaperType: 2 },
    'examConfig/12': { timingId: 12, seePaperType: 1 },
  })
  attempt.ending.examEnd()
  await pass()
  expect(sent('paperSubmit')).toMatchObject([{ timingId: 12, status: 2 }])
})

test('a question that failed to load is retried when the learner reaches it', async () => {
  service.getQuestionInfoById = refusal
  const attempt = await open('examType=test')
  service = {}
  attempt.nextQuestion()
  await pass()
  // The id is text because the fake service returns it as it came in the query.
  expect(attempt.questions.curQuestion).toMatchObject({ id: '2' })
})

test('the answer card opens after the last question, but not while there are none yet', async () => {
  const seen = async (answerCard: () => unknown) => {
    service = { answerCard }
    const attempt = await open('examType=test')
    attempt.nextQuestion()
    return attempt.card.isSheetOpen
  }
  // An empty list also has no next question, so a check for the last place alone would open the
  // sheet here.
  expect(await seen(() => new Promise(() => {}))).toBe(false)
  expect(await seen(() => good([{ name: '单选题', questionItems: [{ id: 1 }] }]))).toBe(true)
})

describe('answers', () => {
  test('count at once, and turn to the next question unless the learner has moved', async () => {
    const attempt = await open('examType=test', { isAuto: true })
    // The answer must show and the page must turn although the service stays silent.
    service.addAnswerLog = silence
    attempt.answers.answerChange(answer(1))
    expect(attempt.card.questionList[0]!.userAnswer).toBe('A')
    await pass(300)
    expect(attempt.card.questionIndex).toBe(1)
    // Questions 1 and 2 were fetched at the opening, and the turn to question 2 fetched question 3
    // in advance.
    expect(sent('getQuestionInfoById').map(({ questionId }) => questionId)).toEqual(['1', '2', '3'])
    // Taps while the page turns were meant for the previous question.
    attempt.nextQuestion()
    attempt.lookAnswer()
    expect(attempt.questions.curItem).toMatchObject({ number: 2, lookAnswer: false })

    attempt.answers.answerChange(answer(2))
    // `goToQuestion` counts from 1 and `questionIndex` from 0, so this leads to index 5. The turn
    // that the answer to question 2 had planned must be dropped, or the page would move once more.
    attempt.goToQuestion(6)
    await pass(300)
    expect(attempt.card.questionIndex).toBe(5)

    // Without `stay`, a finger that swipes on at once would skip a question.
    attempt.answers.answerChange(answer(6))
    attempt.answers.stay()
    await pass(300)
    expect(attempt.card.questionIndex).toBe(5)

    // A learner who asks for the right answer stays to read it.
    attempt.answers.answerChange(answer(6, 3, 'C'))
    attempt.lookAnswer()
    await pass(300)
    expect(attempt.card.questionIndex).toBe(5)
  })

  test('that the service does not have yet still show at the next opening', async () => {
    service.addAnswerLog = silence
    ;(await open('examType=exam&examTime=30')).answers.answerChange(answer(4, 3, 'C'))
    await pass()
    const attempt = await openAgain('examType=exam&examTime=30')
    const { curItem } = attempt.questions
    // The service has not received this answer, so it can only come from the phone's own storage.
    expect(curItem).toMatchObject({ id: 4, userAnswer: 'C', answerStateClass: 'blue' })
  })

  test('that are refused leave the card, which shows what the service has', async () => {
    // The result and the score come as text here, and the totals below must still be numbers.
    const stored = { id: 1, score: 5, result: '1', answerScore: '5', answerContent: 'B' }
    service.answerCard = () =>
      good([{ name: '单选题', questionItems: [stored, { id: 2, score: 5 }] }])
    const attempt = await open('examType=test')
    const counted = () => totalsOf(attempt.card.questionList)
    expect(counted()).toMatchObject({ calculateRight: 1, examScore: 5 })
    service.addAnswerLog = refusal
    attempt.answers.answerChange(answer(1, 3, 'C'))
    attempt.answers.answerChange(answer(2))
    await pass()
    // Question 1 falls back to the service's B, and question 2 to no answer. The totals have to
    // follow, or the learner would see points that the service does not count.
    expect(attempt.card.questionList.map(({ userAnswer }) => userAnswer)).toEqual(['B', ''])
    expect(counted()).toMatchObject({ calculateRight: 1, calculateError: 0, examScore: 5 })

    // The submit counts an answer that the service accepts at a retry.
    service = {}
    // Handing in sends the refused answers once more, and now they are accepted. C for question 1
    // is wrong and A for question 2 is right, so the submit counts one of each and 5 points, not
    // the totals that the card showed before.
    attempt.ending.examEnd()
    await pass()
    expect(sent('paperSubmit')).toMatchObject([{ rightNum: 1, errorNum: 1, userScore: 5 }])
  })

  test('from another device show on the card after a return, but do not replace those from here', async () => {
    const attempt = await open('examType=test')
    service.addAnswerLog = silence
    attempt.answers.answerChange(answer(1))
    await pass()
    for (const id of [1, 2]) taken.set(id, { result: 3, answerScore: 0, answerContent: 'D' })
    attempt.shown()
    attempt.answers.answerChange(answer(3))
    await pass()
    // Question 1 keeps the A that is still waiting to be sent, question 2 takes the D from the
    // other device, and question 3 was answered here after the return.
    expect(attempt.card.questionList.map(({ userAnswer }) => userAnswer).join()).toBe('A,D,A,,,,,')
  })

  const other = { result: 3, answerScore: 0, answerContent: 'D' }
  const none = { result: 0, answerScore: null, answerContent: null }
  // The card may lag behind an answer that the service has just accepted, so a different one after
  // a second does not win. After a minute it does, as a newer answer from elsewhere. An empty
  // entry does not erase the answer even after nine minutes.
  test.each([
    ['an older one on a card that lags behind', 1000, other, 'A', 5],
    ['a newer one from another device', 60_000, other, 'D', 0],
    ['none on a card that lags for minutes', 540_000, none, 'A', 5],
  ])('from here, and %s', async (_case, later, listed, userAnswer, userScore) => {
    const attempt = await open('examType=test')
    attempt.answers.answerChange(answer(1))
    await pass()
    await pass(later)
    taken.set(1, listed)
    attempt.shown()
    await pass()
    expect(attempt.card.questionList[0]).toMatchObject({ userAnswer })
    // The submit must agree with what the card shows, 5 points for A and 0 for D.
    attempt.ending.examEnd()
    await pass()
    expect(sent('paperSubmit')).toMatchObject([{ userScore }])
  })

  test('from another device leave each question its number in a shuffled exam', async () => {
    const attempt = await open('examType=timingExam', { examConfig: { examOrder: '1' } })
    for (const { id } of questionItems) taken.set(id, other)
    attempt.shown()
    await pass()
    // The service lists the questions in its own order. Taking over its answers must not bring
    // back its numbering, which would differ from the shuffled places.
    expect(attempt.card.questionList).toMatchObject(
      questionItems.map((_, place) => ({ userAnswer: 'D', number: place + 1 })),
    )
  })

  test('are not taken off the card by the refusal of an older one', async () => {
    const attempt = await open('examType=test')
    let refuse = () => {}
    service.addAnswerLog = () => new Promise((resolve) => (refuse = () => resolve(refusal())))
    attempt.answers.answerChange(answer(1, 3, 'C'))
    await pass()
    attempt.answers.answerChange(answer(1))
    // This settles the request for C while A is already on the card. `refuse` belongs to the
    // latest request that has reached the service.
    refuse()
    await pass()
    // The answer is read before the second refusal, which concerns A itself. That refusal only
    // lets the last open request end.
    const { userAnswer } = attempt.questions.curItem!
    refuse()
    expect(userAnswer).toBe('A')
  })

  test('that are being typed are not replaced by those from another device', async () => {
    const attempt = await open('examType=test')
    attempt.answers.typing(answer(1, 3, '预'))
    taken.set(1, { result: 3, answerScore: 0, answerContent: 'D' })
    attempt.shown()
    await pass()
    expect(attempt.card.questionList[0]).toMatchObject({ userAnswer: '预', timesRenewed: 0 })
  })

  test('belong to the question that they name, wherever the learner is by then', async () => {
    const attempt = await open('examType=error')
    attempt.nextQuestion()
    // Question 2 is on the screen, but the answer names question 1. It must be booked there, and
    // the right answer must take question 1 off the list of errors.
    attempt.answers.answerChange(answer(1))
    await pass()
    expect(attempt.questions.curItem!.userAnswer).toBe('')
    expect(sent('delErrorQuestion')).toEqual([{ userId: '1', questionId: '1' }])
  })

  test.each<[string, (attempt: Attempt) => void]>([
    ['a look away', (attempt) => attempt.hidden()],
    ['the next question', (attempt) => attempt.nextQuestion()],
    ['the end', (attempt) => attempt.ending.examEnd()],
  ])('that are being typed are taken at %s', async (_case, step) => {
    const attempt = await open('examType=test')
    attempt.answers.typing(answer(1, 1, '预'))
    attempt.answers.typing(answer(1, 1, '预防'))
    step(attempt)
    await nextTick()
    // The field reports the same text once more after the step has already taken it. A second
    // `addAnswerLog` would be wrong, and so would one for the half-typed text.
    attempt.answers.answerChange(answer(1, 1, '预防'))
    await pass()
    expect(sent('addAnswerLog')).toMatchObject([{ questionId: 1, answerContent: '预防' }])
  })
})

describe('submits', () => {
  const timed = { timingId: 12, seePaperType: 1 }
  const report = '/packages/exam/report/report?logId=7&examType='
  const result = '/packages/exam/examRankingInfo/examRankingInfo?logId=7'

  // The fields are `isEnd`, `status`, `systemScore`, `timingId` and `courseId`, followed by where
  // the learner ends up. `systemScore` is the full 40 only at `examEnd`, and the 5 points reached
  // otherwise. A learner who declines to hand in a mock exam saves it and goes back, while one who
  // declines in a timed exam stays.
  test.each([
    ['test', 'examEnd', true, [1, 0, 40, '', '5'], `${report}test`],
    ['exam', 'examEnd', true, [1, 2, 40, '', '5'], `${report}exam`],
    ['timingExam', 'examEnd', true, [1, 2, 40, 12, '5'], result],
    ['test', 'goToBack', true, [0, 1, 5, undefined, '5'], 'back'],
    ['exam', 'goToBack', true, [1, 2, 5, undefined, '5'], `${report}exam`],
    ['exam', 'goToBack', false, [0, 1, 5, undefined, '5'], 'back'],
    ['timingExam', 'goToBack', true, [1, 2, 5, 12, undefined], result],
    ['timingExam', 'goToBack', false, undefined, undefined],
    ['chapter', 'goToBack', true, undefined, 'back'],
  ] as const)('of %s at %s, the dialog answered %s', async (mode, step, isYes, fields, next) => {
    vi.mocked(modal).mockResolvedValue(isYes)
    const attempt = await open(`examType=${mode}&examTime=30&courseId=5`, { examConfig: timed })
    attempt.answers.answerChange(answer(2, 3))
    // This right answer is still being typed when the attempt ends. If it were not taken first,
    // the submit would report no right answers and 0 points.
    attempt.answers.typing(answer(1))
    attempt.ending[step]()
    await pass()
    const submits = sent('paperSubmit')
    expect(
      submits.map((own) => [own.isEnd, own.status, own.systemScore, own.timingId, own.courseId]),
    ).toEqual(fields ? [fields] : [])
    for (const submit of submits)
      expect(submit).toMatchObject({ userScore: 5, rightNum: 1, errorNum: 1, paperScore: 40 })
    const wentBack = vi.mocked(closePage).mock.calls.length > 0
    // If the learner stays, neither mock has a call and the value is undefined, as the row of the
    // declined timed exam expects.
    expect(wentBack ? 'back' : vi.mocked(redirectTo).mock.lastCall?.[0]).toBe(next)
  })

  test('are sent one at a time, and none follows one that was accepted', async () => {
    const attempt = await open('examType=timingExam&examTime=2')
    // The submit takes three seconds, but the exam's time is up after two. The clock thus tries to
    // end the attempt while the first submit is still running, in addition to the taps.
    service.paperSubmit = () => new Promise((resolve) => setTimeout(resolve, 3000, good()))
    attempt.ending.examEnd()
    attempt.ending.examEnd()
    await pass()
    await pass(3000)
    attempt.ending.examEnd()
    await pass()
    expect(sent('paperSubmit')).toHaveLength(1)
    expect(redirectTo).toHaveBeenCalledOnce()
  })

  test('wait for the answers for five seconds, and then the page stays', async () => {
    const attempt = await open('examType=test')
    service.addAnswerLog = () => new Promise((resolve) => setTimeout(resolve, 6000, good()))
    attempt.answers.answerChange(answer(1))
    attempt.ending.examEnd()
    await pass()
    await pass(5000)
    expect(toast).toHaveBeenCalledWith('答案还未提交，请检查网络后重试')
    // The answer is accepted at six seconds, after the wait has been given up. That must not start
    // a submit that the learner no longer expects.
    await pass(1000)
    expect(sent('paperSubmit')).toEqual([])
    expect(attempt.isClosed()).toBe(false)
  })

  test('of an exam whose time was up when it opened wait for the card', async () => {
    service.answerCard = refusal
    const attempt = await open('examType=timingExam&examTime=-20')
    expect(sent('paperSubmit')).toEqual([])
    service = {}
    // The end was decided at the opening, but without a card the paper would score 0 of 0. Loading
    // the card is what sets off the submit.
    attempt.card.loadData()
    await pass()
    expect(sent('paperSubmit')).toMatchObject([{ paperScore: 40 }])
  })

  test('by the clock include the answers from another device', async () => {
    await open('examType=exam&examTime=1')
    for (const id of [1, 2]) taken.set(id, { result: 1, answerScore: 5, answerContent: 'B' })
    // The end by the clock loads the card again before it scores. Without that, the two answers
    // given after the opening would be missing.
    await pass(60_000)
    expect(sent('paperSubmit')).toMatchObject([{ userScore: 10, rightNum: 2, paperScore: 40 }])
  })

  test('by the clock stay pending until they are answered, and close the questions', async () => {
    const attempt = await open('examType=exam&examTime=1')
    // The report is silent too, so the page can neither hand in the paper nor find out whether it
    // has arrived.
    service = { paperSubmit: silence, getReport: silence }
    await pass(60_000)
    attempt.answers.answerChange(answer(1))
    expect(attempt.questions.curItem!.userAnswer).toBe('')
    expect((await openAgain('examType=exam&examTime=1')).submits.isOver).toBe(true)
    expect(redirectTo).not.toHaveBeenCalled()

    // The first finish had arrived after all.
    service = { getReport: () => good({ paperId: 3, isEnd: 1 }) }
    await sendAllOwed()
    await pass()
    // There is still just one submit. The retry asks for the report first and sends nothing again
    // once that says the paper is in.
    expect(sent('paperSubmit')).toMatchObject([{ answerTime: 60, userScore: 0 }])
    expect(redirectTo).toHaveBeenCalledWith(`${report}exam`)
    expect(await stillOwed('attempt/7')).toEqual([])
  })

  const records = (isEnd: number) => () => ({ code: 200, rows: [{ id: 7, isEnd }] })
  const reportOf = (fields: object) => () => good({ paperId: 3, ...fields })

  // Each row gives what the service tells about the attempt and whether that proves the hand-in.
  // Attempt 7 is the one at stake, so a result whose history names only attempt 6 proves nothing.
  test.each([
    ['a report that says so', { getReport: reportOf({ isEnd: 1 }) }, true],
    ['the records', { getReport: reportOf({}), getExamHis: records(1) }, true],
    ["the exam's result", { getReport: reportOf({ status: 4, history: [{ id: 7 }] }) }, true],
    ['an earlier result', { getReport: reportOf({ status: 4, history: [{ id: 6 }] }) }, false],
    ['a report alone', { getReport: reportOf({}) }, false],
    ['the record of an open attempt', { getReport: refusal, getExamHis: records(0) }, false],
  ])('that are refused or get no answer are judged by %s', async (_case, books, isIn) => {
    // No answer and a refusal take different ways through `finish`, but both have to ask the same
    // question and reach the same verdict.
    for (const paperSubmit of [silence, refusal]) {
      // Both rounds run within one test, so the redirect of the first would otherwise count in the
      // second.
      vi.mocked(redirectTo).mockClear()
      const attempt = await open('examType=timingExam', { examConfig: timed })
      service = { ...books, paperSubmit }
      attempt.ending.examEnd()
      await pass()
      expect(redirectTo).toHaveBeenCalledTimes(isIn ? 1 : 0)
      if (isIn) expect(toast).not.toHaveBeenCalled()
    }
  })

  test('in doubt survive a reload, and no other submit or save follows them', async () => {
    service = { paperSubmit: silence, getReport: silence }
    ;(await open('examType=test')).ending.examEnd()
    await pass()
    const attempt = await openAgain('examType=test')
    expect(attempt.submits.isUnsure).toBe(true)
    // The tap to hand in only reports the doubt. Leaving skips the save, because it could reopen a
    // paper that is already in, and closes the page.
    for (const step of [attempt.ending.examEnd, attempt.ending.goToBack]) {
      step()
      await pass()
    }
    expect(closePage).toHaveBeenCalledOnce()
    expect([sent('paperSubmit').length, await stillOwed('attempt/7')]).toEqual([1, []])

    service = { getReport: reportOf({ isEnd: 1 }) }
    // Opening the page is enough to settle the doubt, without any tap.
    await openAgain('examType=test')
    expect(redirectTo).toHaveBeenCalledWith(`${report}test`)
  })

  test('that are refused for good let the learner go', async () => {
    vi.mocked(modal).mockResolvedValue(true)
    service = { paperSubmit: refusal, getReport: refusal, getExamHis: refusal }
    const attempt = await open('examType=timingExam', { examConfig: timed })
    // The first round hands in the paper, is refused and stays. The second round knows of the
    // refusal, asks whether to leave anyway, and closes the page without another submit.
    for (const leaves of [0, 1]) {
      attempt.ending.goToBack()
      await pass()
      expect(closePage).toHaveBeenCalledTimes(leaves)
    }
    expect(sent('paperSubmit')).toHaveLength(1)
  })

  test('by the clock do not show as pending if the service refuses them', async () => {
    service = { paperSubmit: refusal, getReport: refusal, getExamHis: refusal }
    const attempt = await open('examType=exam&examTime=1')
    await pass(60_000)
    // The questions stay closed after the refusal, but the attempt does not count as finished.
    expect(attempt.submits).toMatchObject({ isOver: true, isRefused: true, isFinished: false })
  })

  test('do not wait for an answer that gets HTTP 400', async () => {
    const attempt = await open('examType=test')
    service.addAnswerLog = () => new Response('Bad Request', { status: 400 })
    attempt.answers.answerChange(answer(1))
    attempt.ending.examEnd()
    // No time passes here, so the submit must go out at once. An answer that is merely late would
    // hold it up for as long as five seconds.
    await pass()
    expect(sent('paperSubmit')).toHaveLength(1)
  })

  const byTap = (attempt: Attempt) => void attempt.ending.examEnd()
  // Matches the one minute that the rows with the clock give to the exam.
  const byClock = () => void vi.advanceTimersByTime(60_000)
  const breakdown = () => new Response('', { status: 500 })
  const noEnd = () => new Promise(() => {})

  test('that save a practice count an answer from another device, although the service is busy once', async () => {
    const attempt = await open('examType=test')
    taken.set(1, { result: 1, answerScore: 5, answerContent: 'A' })
    service.answerCard = () => {
      // The answer removes itself, so only the first request for the card fails. The save has to
      // go out within three seconds, although the header asks for a pause of 30.
      delete service.answerCard
      return new Response('', { status: 503, headers: { 'retry-after': '30' } })
    }
    attempt.ending.goToBack()
    for (const wait of [0, 3000]) await pass(wait)
    expect(sent('paperSubmit')).toMatchObject([{ isEnd: 0, userScore: 5 }])
    expect(closePage).toHaveBeenCalledOnce()
  })

  test('count an answer from another device, although the card fails once', async () => {
    const attempt = await open('examType=test')
    taken.set(1, { result: 1, answerScore: 5, answerContent: 'A' })
    service.answerCard = () => {
      service = {}
      return breakdown()
    }
    attempt.ending.examEnd()
    for (const wait of [0, 500]) await pass(wait)
    expect(sent('paperSubmit')).toMatchObject([{ userScore: 5 }])
  })

  // Each row names the way the attempt ends and what the service does with a request for the card
  // from then on. In none of them may the paper get stuck.
  test.each([
    ['a tap', 'examType=test', byTap, usually],
    ['a tap, without a card,', 'examType=test', byTap, breakdown],
    ['a tap, with a card that never comes,', 'examType=test', byTap, noEnd],
    ['the clock', 'examType=exam&examTime=1', byClock, usually],
    ['the clock, without a card,', 'examType=exam&examTime=1', byClock, breakdown],
    ['the clock, with a card that never comes,', 'examType=exam&examTime=1', byClock, noEnd],
  ])('by %s leave out an answer that makes the service fail', async (_case, mode, end, card) => {
    const attempt = await open(mode)
    service.answerCard = card
    // Question 2 fails at every try, while the service accepts the others. Retrying it without an
    // end would block the submit behind it.
    service.addAnswerLog = (call) => (call.body!.questionId === 2 ? breakdown() : usually(call))
    attempt.answers.answerChange(answer(1))
    attempt.answers.answerChange(answer(2))
    await pass()
    end(attempt)
    // The tries follow each other with timers between them, and each timer is only set once the
    // work before it is done.
    for (const wait of [500, 500, 500, 5000]) await pass(wait)
    // Question 2 counts for nothing, although its answer was right. The submit may only report
    // what the service has accepted, and the dialog tells the learner which question is missing.
    expect(sent('paperSubmit')).toMatchObject([{ isEnd: 1, userScore: 5, rightNum: 1 }])
    expect(vi.mocked(lastingModal).mock.lastCall![0].content).toContain('第2题')
    expect(await stillOwed('attempt/7')).toEqual([])
  })

  test('do not wait for a save that makes the service fail', async () => {
    const attempt = await open('examType=test')
    // Only the save breaks down. It is still waiting in the queue when the page opens again, and
    // the finish must get past it.
    service.paperSubmit = (call) => (call.body!.isEnd ? usually(call) : breakdown())
    attempt.ending.goToBack()
    await pass()
    const again = await openAgain('examType=test')
    again.ending.examEnd()
    for (const wait of [500, 500, 500, 5000]) await pass(wait)
    // Saves use the same request, so they are filtered out before the count.
    expect(sent('paperSubmit').filter(({ isEnd }) => isEnd)).toHaveLength(1)
    expect(redirectTo).toHaveBeenCalledWith(`${report}test`)
  })

  test('and answers after the end of a sign-in wait for the member who started the attempt', async () => {
    const attempt = await open('examType=timingExam&examTime=60', { examConfig: timed })
    const store = useRootStore()
    const signIn = async (userId: number) => {
      setStorage('token', `token of ${userId}`)
      store.setUserInfo({ userId })
      await sendAllOwed()
      await pass()
    }
    // Keeps the login page from opening, so that the test decides who signs in and when.
    const askForSignIn = vi.spyOn(store, 'setLoginModal').mockImplementation(() => {})
    store.clearUserInfo()
    attempt.answers.answerChange(answer(1))
    // The time runs out while nobody is signed in. The finish is put in the queue without asking
    // for a login, and only the tap that follows asks for one.
    await pass(60_000)
    attempt.ending.examEnd()
    await pass()
    expect(askForSignIn).toHaveBeenCalledOnce()

    // Another member on the same phone must not send the first one's answers or paper under their
    // own name.
    await signIn(2)
    expect([...sent('addAnswerLog'), ...sent('paperSubmit')]).toEqual([])
    expect(redirectTo).not.toHaveBeenCalled()

    await signIn(1)
    expect(sent('addAnswerLog')).toMatchObject([{ questionId: 1 }])
    // The answer goes out along with the paper, whose 5 points include it.
    expect(sent('paperSubmit')).toMatchObject([{ isEnd: 1, userScore: 5 }])
  })

  test.each([
    [silence, 1],
    [refusal, 0],
  ])(
    'that save a practice paper let the learner go unless they are refused',
    async (paperSubmit, leaves) => {
      service = { paperSubmit }
      ;(await open('examType=test')).ending.goToBack()
      await pass()
      expect(closePage).toHaveBeenCalledTimes(leaves)
      // The save stays in the queue in both cases. What differs is only whether the learner may
      // leave.
      expect(await stillOwed('attempt/7')).toHaveLength(1)
    },
  )

  test('are not sent in a preview', async () => {
    const attempt = await open('examType=exam&examTime=1')
    useRootStore().examPreview = 1
    attempt.ending.examEnd()
    attempt.ending.goToBack()
    await pass(60_000)
    // One message each for the tap, the way back and the clock, which runs out after a minute. The
    // clock's end must be held back as well, or a preview would hand in a paper.
    expect(vi.mocked(toast).mock.calls.flat()).toEqual(Array(3).fill('预览中无法查看结果'))
    expect(sent('paperSubmit')).toEqual([])
  })
})

/**
 * The test environment does not hide the page by itself, so the state is replaced first and the
 * event follows, as listeners read the state when it fires.
 */
function turn(state: DocumentVisibilityState) {
  vi.spyOn(document, 'visibilityState', 'get').mockReturnValue(state)
  document.dispatchEvent(new Event('visibilitychange'))
}

// Where leaving is forbidden, ten seconds away are the limit. Where it is counted, the length does
// not matter: one absence of 60 seconds is one leaving, and two of one second are two. In the last
// row leaving is free, and the submit comes from the exam's own 600 seconds.
test.each([
  ['never, 9 s', { cutScreen: 2 }, [9], 0],
  ['never, 10 s', { cutScreen: 2 }, [10], 1],
  ['twice, once', { cutScreen: 3, cutScreenNum: 2 }, [60], 0],
  ['twice, twice', { cutScreen: 3, cutScreenNum: 2 }, [1, 1], 1],
  ['without a number, not at all', { cutScreen: 3 }, [], 0],
  ['freely, beyond the end', { cutScreen: 1 }, [600], 1],
])(
  'a timed exam that may be left %s, while no timer runs',
  async (_case, examConfig, absences, submits) => {
    const attempt = await open('examType=timingExam&examTime=600', { examConfig })
    for (const seconds of absences) {
      turn('hidden')
      // Only the date moves, so the timer that was started on leaving does not fire. The absence
      // has to be measured at the return.
      vi.setSystemTime(Date.now() + seconds * 1000)
      turn('visible')
      attempt.shown()
    }
    await pass()
    expect(sent('paperSubmit')).toHaveLength(submits)
  },
)

test('a timed exam that must not be left keeps the phone awake, and warns at the return', async () => {
  const keepAwake = vi.fn()
  vi.stubGlobal('phonePlugins', { screen: { keepAwake } })
  const attempt = await open('examType=timingExam', { examConfig: { cutScreen: 2 } })
  expect(keepAwake).toHaveBeenLastCalledWith(true)
  turn('hidden')
  // The warning given on leaving is forgotten here, so the check below proves that a second one
  // appears at the return.
  vi.mocked(toast).mockClear()
  turn('visible')
  expect(toast).toHaveBeenCalledWith('请勿离开考试')
  attempt.ending.examEnd()
  await pass()
  // Once the exam is over, the phone may lock itself again.
  expect(keepAwake).toHaveBeenLastCalledWith(false)
  vi.unstubAllGlobals()
})

test('leaving a timed exam while offline ends it only once an answer from here has arrived', async () => {
  const rules = { examConfig: { cutScreen: 3, cutScreenNum: 1 } }
  const attempt = await open('examType=timingExam&examTime=600', rules)
  // Without a new card, nobody can tell whether the exam goes on at another device. The leaving
  // stays in doubt, even though a single one would be enough to end the exam.
  service = { answerCard: silence, addAnswerLog: silence }
  turn('hidden')
  turn('visible')
  await pass(10_000)
  expect(sent('paperSubmit')).toEqual([])

  attempt.answers.answerChange(answer(1))
  await pass(10_000)
  expect(sent('paperSubmit')).toEqual([])
  service = {}
  // Sending the waiting answer shows that the network is back. That makes the leave rule look at
  // the card again, count the leaving and finish.
  await sendAllOwed()
  await pass()
  expect(sent('paperSubmit')).toHaveLength(1)
})

test('leaving a timed exam while offline does not count if the exam went on elsewhere', async () => {
  const rules = { examConfig: { cutScreen: 3, cutScreenNum: 1 } }
  await open('examType=timingExam&examTime=600', rules)
  service = { answerCard: silence }
  turn('hidden')
  turn('visible')
  await pass(10_000)
  taken.set(2, { result: 1, answerScore: 5, answerContent: 'A' })
  service = {}
  // The second leaving makes the rule check again, now with both in doubt. The new card shows an
  // answer from elsewhere, so neither of them counts.
  turn('hidden')
  turn('visible')
  await pass()
  expect(sent('paperSubmit')).toEqual([])
})

test('opening the login page over a timed exam does not count as leaving', async () => {
  const attempt = await open('examType=timingExam', { examConfig: { cutScreen: 2 } })
  // The page is hidden but the document stays visible, and the leave rule listens only to the
  // document. The 60 seconds are well beyond the ten that would end the exam.
  attempt.hidden()
  await pass(60_000)
  attempt.shown()
  await pass()
  expect(sent('paperSubmit')).toEqual([])
})
