import { createPinia, setActivePinia } from 'pinia'
import { effectScope, reactive } from 'vue'
import { beforeEach, expect, test, vi } from 'vitest'
import { useRootStore } from '@/store'
import * as api from '../topicApi'
import { majorHomeModule } from './majorHomeModule'

vi.mock('../topicApi')
vi.mock('@/store/loader')

const openTopic = () => effectScope(true).run(() => reactive(majorHomeModule.setup({} as never)))!

const plan = (mtcId: number) => ({ mtcId, className: `方案${mtcId}` })
const teachers = (...names: string[]) => ({
  code: 200,
  data: names.map((teacherName) => ({ teacherName })),
})

/** Lets everything be answered that was asked at once. */
const settled = () => new Promise((resolve) => setTimeout(resolve))

beforeEach(() => {
  vi.resetAllMocks()
  for (const call of Object.values(api)) vi.mocked(call).mockResolvedValue({ code: 500 })
  setActivePinia(createPinia())
  useRootStore().curMajorId = 11
  vi.mocked(api.getTopics).mockResolvedValue({ code: 200, data: [{ topicId: 1 }] })
  vi.mocked(api.getPlans).mockResolvedValue({ code: 200, data: [plan(1), plan(2), plan(3)] })
})

test('A tapped plan is the one on show until the plans are loaded anew', async () => {
  const topic = openTopic()
  topic.getBg()
  await settled()
  expect(topic.nowCourseClass).toBe(topic.courseClass[0])
  topic.mtcId = 3
  expect(topic.nowCourseClass).toBe(topic.courseClass[2])

  vi.mocked(api.getPlans).mockResolvedValueOnce({ code: 500 })
  topic.getBg()
  await settled()
  expect(topic.nowCourseClass).toBe(topic.courseClass[2])
  topic.getBg()
  await settled()
  expect(topic.nowCourseClass).toBe(topic.courseClass[0])
})

test('The first teacher shows when the tapped one is no longer there', async () => {
  const topic = openTopic()
  vi.mocked(api.getTopTeacher).mockResolvedValueOnce(teachers('周敏', '何川', '林晓'))
  topic.getBg()
  await settled()
  topic.selectTeacher = 2
  expect(topic.nowTeacher?.teacherName).toBe('林晓')

  vi.mocked(api.getTopTeacher).mockResolvedValueOnce(teachers('沈若兰', '陆一鸣'))
  topic.getBg()
  await settled()
  expect(topic.nowTeacher?.teacherName).toBe('沈若兰')
})

test('A late answer for the major left before loads nothing more', async () => {
  const topic = openTopic()
  topic.getBg()
  useRootStore().curMajorId = 12
  topic.forget()
  await settled()
  expect(api.getPlans).not.toHaveBeenCalled()
  expect(topic.face).toBe('loading')
})

test('Courses of another type do not wait under the name of the new one', async () => {
  const topic = openTopic()
  const course = { courseId: 1, courseName: '全程班' }
  vi.mocked(api.getCourseList).mockResolvedValueOnce({ code: 200, rows: [course] })
  await topic.getCourseList()
  await topic.getCourseList()
  expect(topic.newCourseList).toEqual([course])

  const other = topic.selectType(2)
  expect([topic.newCourseList, topic.courseFace]).toEqual([[], 'loading'])
  await other
  expect(topic.courseFace).toBe('failed')
  expect(vi.mocked(api.getCourseList).mock.calls.map(([{ courseType }]) => courseType)).toEqual([
    5, 5, 2,
  ])
})
