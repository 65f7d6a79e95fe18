/*
 * Checks which exam `nextExam` ends up with for a learner, by region and major, with the clock and
 * the service's answers under the test's control. Each test starts the phone first, since
 * `nextExam` reads the store, and then loads.
 */
import { expect, test, vi } from 'vitest'
import { startPhone } from '@tests/unit/phone'
import { answerWith } from '@tests/unit/service'
import { until } from '@tests/unit/until'
import { nextExam } from './nextExam'

const majorDicts = [
  { code: 'xf', children: [{ value: 11 }] },
  { code: 'zk', children: [{ value: 9001 }] },
]
const exams = (overTime: string) => ({ code: 200, data: [{ overTime }] })
const everywhere = '2027-10-23'
const inHunan = '2027-10-25'
const adress = { label: '湖南省', value: 43 }

/** Starts the phone of a learner in autumn, and answers with these exams for their region. */
async function startLearner(state: object, answer: object = exams(inHunan)) {
  // Months count from 0, so this is 1 September 2027: both October exams are ahead, and one on
  // 2027-04-10 is past.
  vi.setSystemTime(new Date(2027, 8, 1))
  const store = await startPhone({ orgDeptId: 697, majorDicts, ...state })
  answerWith(({ query: { dictType, province } }) => {
    if (dictType) return { code: 200, data: [{ dictLabel: '湖北' }, { dictLabel: '湖南' }] }
    // Only the list's short name gets the region's exam. The stored '湖南省' gets that of all
    // regions, so the right date shows that the name was matched and asked for again.
    return province === '湖南' ? answer : exams(everywhere)
  })
  return store
}

test.each([
  ['of their region', 9001, exams(inHunan), inHunan],
  ['of all regions if none is ahead in theirs', 9001, exams('2027-04-10'), everywhere],
  ['of all regions if that of theirs is refused', 9001, { code: 500, msg: '' }, everywhere],
  ['of all regions for an ordinary major', 11, exams(inHunan), everywhere],
])('Learners count down to the exam %s', async (_name, curMajorId, answer, shown) => {
  await startLearner({ curMajorId, adress }, answer)
  const exam = nextExam()
  await exam.load()
  expect(exam.content?.overTime).toBe(shown)
})

test('The exam of a region does not wait for the list of regions', async () => {
  await startLearner({ curMajorId: 9001, adress })
  // No answer ever arrives, so a request with the stored name can only have been sent without the
  // list.
  const calls = answerWith(() => new Promise(() => {}))
  void nextExam().load()
  await until(() => expect(calls.map(({ query }) => query.province)).toContain('湖南省'))
})

test('A region that arrives late changes the exam, but only where a page shows one', async () => {
  const store = await startLearner({ curMajorId: 9001 })
  const [shown, unused] = [nextExam(), nextExam()]
  await shown.load()
  expect(shown.content?.overTime).toBe(everywhere)
  store.setAdress(adress)
  await until(() => expect(shown.content?.overTime).toBe(inHunan))
  // The new region reaches both watchers, but the one that never loaded must not start a request.
  expect(unused).toMatchObject({ state: 'loading', isLoading: false })
})
