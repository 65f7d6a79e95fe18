/*
 * Drives the study tab's module, its courses as well as its learning data, against a service that
 * answers by path and repeats the major it was asked for. The tests open the tab at one faked
 * moment and act through the module's methods. They then compare its state with the last request
 * of a kind, so that both what is shown and what was asked for are covered.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { reactive } from 'vue'
import { startPhone } from '@tests/unit/phone'
import { answerWith, type Call } from '@tests/unit/service'
import { figuresOf } from '@/domain/study/statistics'
import { myCourseModule } from './myCourseModule'

afterEach(() => vi.useRealTimers())

/**
 * Keyed by the last segment of the path: a request to learn/record gets the answer under record. A
 * path without an entry gets undefined as its data.
 */
const answers: Record<string, (call: Call) => unknown> = {
  course: () => ({ majors: [{ specialtyId: 11 }, { specialtyId: 21 }], year: [2027] }),
  live: () => ({ majors: [{ specialtyId: 11 }] }),
  record: () => [{ time: 90 }, { time: null }],
  days: () => ['2027-02-03 00:00:00'],
  statistics: () => ({ todayTime: 90, totalTime: 5400, consecutiveDay: 3 }),
}

/** Opens the tab on Wednesday, 3 March 2027. */
async function openTab() {
  // Fakes the date alone, so timers still run and awaited work can finish. The time is ten minutes
  // before midnight, which lets a test step into the next day.
  vi.useFakeTimers({ toFake: ['Date'], now: new Date(2027, 2, 3, 23, 50) })
  const store = await startPhone({ userInfo: { userId: 57 }, token: 'a' })
  // The course id repeats the major asked for, or is 'all' without one, so the rows reveal which
  // filter fetched them.
  const calls = answerWith((call) => ({
    code: 200,
    data: answers[call.path.split('/').at(-1)!]?.(call),
    rows: [{ courseId: call.query.majorId ?? 'all' }],
  }))
  const study = reactive(myCourseModule.setup({} as never))
  await study.reload()
  const last = (ending: string) => calls.findLast(({ path }) => path.endsWith(ending))!
  return {
    store,
    calls,
    study,
    last,
    figures: () => figuresOf(study.data.learningInfo.content).map(({ value }) => value),
  }
}

test('a major stays chosen among the lives only while a chip shows it', async () => {
  const { study, last } = await openTab()
  const { courses } = study
  await courses.changeItem(11)
  await courses.changeYear('2027')
  expect(last('getMyCourse').query).toMatchObject({ majorId: '11', relateYear: '2027' })
  // Major 11 is offered among the lives too, so it stays. Changing the kind sets the year back to
  // all, which is sent as null and therefore missing from the query.
  await courses.changeCourseActive(0)
  expect(last('getMyCourse').query).toMatchObject({ majorId: '11', courseType: '2' })
  expect(last('getMyCourse').query).not.toHaveProperty('relateYear')

  await courses.changeCourseActive(-1)
  // Major 21 is offered for courses only. Among the lives no chip matches it, so it becomes null
  // and the list is fetched again without a major.
  await courses.changeItem(21)
  await courses.changeCourseActive(0)
  expect([courses.filter.majorId, courses.list.rows]).toEqual([null, [{ courseId: 'all' }]])
})

test('a list that has failed comes back when the app looks for a course that was just paid', async () => {
  const { courses } = (await openTab()).study
  answerWith(() => ({ code: 500 }))
  await courses.load()
  expect(courses.list.phase).toBe('failed')
  answerWith(() => ({ code: 200, data: {}, rows: [] }))
  await courses.lookForNew()
  expect(courses.list.phase).toBe('ended')
})

test('weeks go back and forth, but not beyond the current one', async () => {
  const { study, last } = await openTab()
  const { data } = study
  // The week ends on the current Wednesday, so its labels start with Thursday. The 90 seconds are
  // 1.5 minutes and round to 2, and null counts as 0.
  expect([data.week.labels.join(''), data.weekStudyList.content]).toEqual([
    '四五六日一二三',
    [2, 0],
  ])
  // Neither call waits for the other, yet both count, because the step back is taken before the
  // request. Two weeks before 3 March is 17 February, and the week starts six days earlier, on the
  // 11th.
  await Promise.all([data.previousWeek(), data.previousWeek()])
  expect(last('record').body).toMatchObject({ date: '20270217' })
  expect(last('statistics').query).toEqual({
    userId: '57',
    startTime: '2027-02-11',
    endTime: '2027-02-17',
  })
  await data.nextWeek()
  expect(data.showNext).toBe(true)
  await data.nextWeek()
  expect([data.showNext, last('record').body?.date]).toEqual([false, '20270303'])
})

test('the chart follows the calendar on the wall until the learner chooses a day', async () => {
  const { study, last } = await openTab()
  // Twenty minutes later it is the next day, and a reload of the current week must take the new
  // date.
  vi.setSystemTime(new Date(2027, 2, 4, 0, 10))
  await study.reload()
  expect(last('record').body?.date).toBe('20270304')

  await study.data.previousWeek()
  // One week before 4 March is 25 February, so the calendar opens on February rather than on the
  // current month.
  await study.data.changeView('month')
  expect([last('days').body?.date, study.data.monthStudylist.content]).toEqual([
    '202702',
    ['2027-02-03'],
  ])
  await study.data.changeView('week')
  expect(last('record').body?.date).toBe('20270304')
  // A chosen day other than today becomes the reference itself, so the moving clock no longer
  // shifts the week and there is no next one to go to.
  await study.data.selectDate(new Date(2027, 1, 10))
  vi.setSystemTime(new Date(2027, 2, 5))
  await study.reload()
  expect([last('record').body?.date, study.data.showNext]).toEqual(['20270210', false])
})

test.each([
  ['a refusal', () => ({ code: 500, data: {} })],
  ['another status', () => Response.json({ code: 200, data: {} }, { status: 401 })],
  ['no network', () => Promise.reject(new TypeError('Failed to fetch'))],
])('the figures outlast %s', async (_, answer) => {
  const { store, study, figures } = await openTab()
  const calls = answerWith(answer)
  // Exactly one call means that a failure is not retried, and even the 401 must leave the member
  // signed in.
  await study.data.learningInfo.load()
  expect([figures(), calls.length, store.isLogin]).toEqual([['1.5', 0, '1.5', 3], 1, true])
})

test('after a sign-out nothing of the member stays, and no request goes out', async () => {
  const { store, calls, study, figures } = await openTab()
  await study.courses.changeItem(21)
  await study.data.changeView('month')
  store.clearUserInfo()
  // Empties the same array that the service records into, so whatever it holds later was sent
  // after the sign-out.
  calls.length = 0
  await study.reload()
  const { courses, data } = study
  expect(figures()).toEqual(['0.0', 0, '0.0', 0])
  expect([data.weekStudyList.content, data.monthStudylist.content, calls]).toEqual([[], [], []])
  expect([courses.list.rows, courses.majorList.length, courses.filter.majorId]).toEqual([
    [],
    1,
    null,
  ])
})
