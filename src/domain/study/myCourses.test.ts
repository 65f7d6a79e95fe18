import { expect, test, vi } from 'vitest'
import { startPhone } from '@tests/unit/phone'
import type { MyCourse } from '@/domain/course/types'
import { openMyCourse } from './myCourses'

const { happened } = vi.hoisted(() => ({ happened: vi.fn<(what: string) => void>() }))
vi.mock('@/platform/feedback', async (original) => ({ ...(await original()), toast: happened }))
vi.mock('@/platform/pages', async (original) => ({ ...(await original()), navigateTo: happened }))

const course = { courseId: 7, courseName: '精讲' }
const waiting = { courseType: 5, agreementStatus: 1 }

test.each<[Partial<MyCourse>, string]>([
  [{ ...waiting, completeStatus: 2, isValid: '0' }, '该课程已过期'],
  [{ ...waiting, completeStatus: 2 }, '暂时无法学习课程，课程还在录制中哦'],
  [waiting, '/packages/me/views/agreement/agreement'],
  [
    { courseType: 5 },
    '/packages/me/views/myCourse/mealInfo/mealInfo?courseId=7&goodsId=&process=0',
  ],
  [
    { courseType: 2, isValid: null },
    '/packages/course/views/coursePlay/coursePlay?canplay=1&id=7&goodsId=',
  ],
])('a tap on %o leads to %s', async (more, outcome) => {
  const store = await startPhone()
  happened.mockClear()
  await openMyCourse({ ...course, ...more }, { canplay: 1 })
  expect(happened.mock.calls).toEqual([[outcome]])
  expect(store.agreementCourseId === 7).toBe(more === waiting)
})
