/*
 * Runs the module without a mounted page, against a service whose answers depend on the path. The
 * tests go through `loadData`, `forget` and a further load, and check the page index, the requests
 * that were sent and the content that stays.
 */
import { effectScope, reactive } from 'vue'
import { expect, test } from 'vitest'
import { useRootStore } from '@/store'
import { startPhone } from '@tests/unit/phone'
import { answerWith } from '@tests/unit/service'
import { majorCourseModule } from './majorCourseModule'

/**
 * The detached scope keeps the computed values alive without a component, and `reactive` unwraps
 * them, so tests read `tab.pageIndex` without `.value`. With an empty query no linked major
 * counts, only the learner's own.
 */
const openTab = () =>
  effectScope(true).run(() => reactive(majorCourseModule.setup({ query: {} } as never)))!

const topics = '/api-pro/school/course/topic/list'
const selfStudy = { isZk: true, zkMajorData: { majorId: 31, specialtyId: 9001 } }
const topic = { code: 200, data: [{ topicId: 1 }] }
const none = { code: 200, data: [] }

// Each row holds the stored state, the answer about topics, the expected page index and the course
// requests expected after it. Only an empty list of topics leads to a course request; a refusal
// leaves the index at 0.
test.each([
  ['with a designed page', {}, topic, 1, []],
  ['without one', {}, none, 2, [['/api-pro/school/course/tops', { majorId: '11' }]]],
  [
    'of the self-study exam',
    selfStudy,
    none,
    2,
    [['/api-pro/school/course/zk/tops', { regionCategoryId: '31' }]],
  ],
  ['that the service refuses to speak of', {}, { code: 500 }, 0, []],
])('The tab of a major %s', async (_name, stored, answer, pageIndex, courseCalls) => {
  await startPhone({ curMajorId: 11, ...stored })
  const calls = answerWith(({ path }) => (path === topics ? answer : none))
  const tab = openTab()
  await tab.loadData()
  expect(tab.pageIndex).toBe(pageIndex)
  // The first request asks for the topics and is dropped here. `toMatchObject` allows further
  // fields in the query.
  expect(calls.slice(1).map(({ path, query }) => [path, query])).toMatchObject(courseCalls)
})

test('Content that cannot be reloaded stays, but not for another major', async () => {
  await startPhone({ curMajorId: 11 })
  const course = { courseId: 1, courseName: '全程班' }
  answerWith(({ path }) => (path === topics ? none : { code: 200, data: [course] }))
  const tab = openTab()
  await tab.loadData()
  // From here on the service refuses everything, so what shows afterwards must come from the first
  // load.
  answerWith(() => ({ code: 500 }))
  await tab.loadData()
  expect([tab.courseList.state, tab.courseList.content]).toEqual(['filled', [course]])

  tab.forget()
  await tab.loadData()
  expect([tab.topics.state, tab.courseList.content]).toEqual(['failed', []])
})

test('A late answer for the previous major does not count', async () => {
  await startPhone({ curMajorId: 11 })
  answerWith(() => topic)
  const tab = openTab()
  // Not awaited, so that the major changes while the answer is under way. If that answer counted,
  // the page index would become 1.
  const loaded = tab.loadData()
  useRootStore().curMajorId = 12
  tab.forget()
  await loaded
  expect([tab.pageIndex, tab.topics.content]).toEqual([0, []])
})
