/*
 * Checks how the learner's choices on the designed page survive a reload: the tapped plan, the
 * tapped teacher and the course type. All requests except the one for plans are refused by
 * default, so a test supplies just the answers it needs. `getBg` returns nothing to wait for,
 * which is why the tests call `settled` before they read the result.
 */
import { effectScope, reactive } from 'vue'
import { beforeEach, expect, test, vi } from 'vitest'
import { startPhone } from '@tests/unit/phone'
import { answerWith } from '@tests/unit/service'
import * as api from '../topicApi'
import { majorHomeModule } from './majorHomeModule'

vi.mock('../topicApi')

/**
 * Through `reactive`, assigning `topic.mtcId` or `topic.selectTeacher` writes the ref that the
 * computed values read.
 */
const openTopic = () =>
  effectScope(true).run(() => reactive(majorHomeModule.setup({ query: {} } as never)))!

const plan = (mtcId: number) => ({ mtcId, className: `方案${mtcId}` })
const teachers = (...names: string[]) => ({
  code: 200,
  data: names.map((teacherName) => ({ teacherName })),
})

/** Waits until all requests that were sent together have been answered. */
const settled = () => new Promise((resolve) => setTimeout(resolve))

beforeEach(async () => {
  // This also removes the mocked answers, so the defaults have to be set after it. The answer for
  // plans comes after the loop, which would otherwise overwrite it.
  vi.resetAllMocks()
  for (const call of Object.values(api)) vi.mocked(call).mockResolvedValue({ code: 500 })
  await startPhone({ curMajorId: 11 })
  answerWith(() => ({ code: 200 }))
  // Builds new plan objects for each request, so a choice can survive a reload only by its id.
  vi.mocked(api.getPlans).mockImplementation(async () => ({ code: 200, data: [1, 2, 3].map(plan) }))
})

test('The tapped plan shows as long as the school offers it', async () => {
  const topic = openTopic()
  topic.getBg(1)
  await settled()
  expect(topic.nowCourseClass).toBe(topic.courseClass.content[0])
  topic.mtcId = 3
  expect(topic.nowCourseClass).toBe(topic.courseClass.content[2])

  topic.getBg(1)
  await settled()
  expect(topic.nowCourseClass).toBe(topic.courseClass.content[2])
  // Plan 3 is now missing while `mtcId` is still 3. The search finds nothing, and the first plan
  // shows.
  vi.mocked(api.getPlans).mockResolvedValueOnce({ code: 200, data: [1, 2].map(plan) })
  topic.getBg(1)
  await settled()
  expect(topic.nowCourseClass).toBe(topic.courseClass.content[0])
})

test('The first teacher shows when the tapped one is no longer there', async () => {
  const topic = openTopic()
  vi.mocked(api.getTopTeacher).mockResolvedValueOnce(teachers('周敏', '何川', '林晓'))
  topic.getBg(1)
  await settled()
  // The choice is an index: 2 is the last of three teachers, but lies outside the list of two that
  // follows.
  topic.selectTeacher = 2
  expect(topic.nowTeacher?.teacherName).toBe('林晓')

  vi.mocked(api.getTopTeacher).mockResolvedValueOnce(teachers('沈若兰', '陆一鸣'))
  topic.getBg(1)
  await settled()
  expect(topic.nowTeacher?.teacherName).toBe('沈若兰')
})

test('Courses of the previous type do not show under the name of the new one', async () => {
  const topic = openTopic()
  const course = { courseId: 1, courseName: '全程班' }
  vi.mocked(api.getCourseList).mockResolvedValueOnce({ code: 200, rows: [course] })
  // The second load is refused. Subject and type are the same as before, so the course stays.
  await topic.newCourseList.load()
  await topic.newCourseList.load()
  expect(topic.newCourseList.content).toEqual([course])

  // Not awaited, because the old rows have to be gone before the answer for the new type arrives.
  const other = topic.selectType(2)
  expect([topic.newCourseList.content, topic.newCourseList.state]).toEqual([[], 'loading'])
  await other
  expect(topic.newCourseList.state).toBe('failed')
  expect(vi.mocked(api.getCourseList).mock.calls.map(([{ courseType }]) => courseType)).toEqual([
    5, 5, 2,
  ])
})
