/*
 * Checks where a tap on a learner's course ends: at a message, the agreements, a package or the
 * play page. The first table covers taps that are decided without asking the school, the second
 * those that depend on its answer about agreements.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { startPhone } from '@tests/unit/phone'
import { answerWith } from '@tests/unit/service'
import type { AgreementLists } from '@/domain/agreement/types'
import type { MyCourse } from '@/domain/course/types'
import { writeDate } from '@/util/writeDate'
import { openMyCourse } from './myCourses'

/**
 * Hoisted, because vi.mock is moved above the imports and its factories use this mock. Messages
 * and page changes share it, so one recorded call proves that nothing else happened.
 */
const { happened } = vi.hoisted(() => ({ happened: vi.fn<(what: string) => void>() }))
vi.mock('@/platform/feedback', async (original) => ({ ...(await original()), toast: happened }))
vi.mock('@/platform/pages', async (original) => ({ ...(await original()), navigateTo: happened }))
beforeEach(() => happened.mockClear())

const course = { courseId: 7, courseName: '精讲' }
const waiting = { courseType: 5, agreementStatus: 1 }
const agreements = '/packages/me/views/agreement/agreement'
const meal = '/packages/me/views/myCourse/mealInfo/mealInfo?courseId=7&goodsId=&process=0'

// A loose comparison with 0 makes '0' expired but not null. A `completeStatus` of 2 stops type 5,
// while type 6 passes as a lecture.
test.each<[Partial<MyCourse>, string]>([
  [{ ...waiting, completeStatus: 2, isValid: '0' }, '该课程已过期'],
  [{ ...waiting, completeStatus: 2 }, '暂时无法学习课程，课程还在录制中哦'],
  [{ courseType: 5 }, meal],
  [
    { courseType: 6, completeStatus: 2 },
    '/packages/course/views/coursePlay/coursePlay?canplay=1&id=7&goodsId=',
  ],
  [
    { courseType: 2, isValid: null },
    '/packages/course/views/coursePlay/coursePlay?canplay=1&id=7&goodsId=',
  ],
])('a tap on %o leads to %s', async (more, outcome) => {
  await startPhone()
  const asked = answerWith(() => ({ code: 200 }))
  await openMyCourse({ ...course, ...more }, { canplay: 1 })
  expect(happened.mock.calls).toEqual([[outcome]])
  expect(asked).toEqual([])
})

const ended = { agreementEndTime: writeDate(Date.now()) }

// A failed answer counts as something to sign, whereas a list with only ended agreements does not.
test.each<[string, { code: number; data?: AgreementLists }, string]>([
  [
    'an agreement',
    { code: 200, data: { agreementList: [ended, { agreementEndTime: '3' }] } },
    agreements,
  ],
  ['a contract', { code: 200, data: { contractList: [{}] } }, agreements],
  ['nobody knows what', { code: 500 }, agreements],
  ['only what has ended', { code: 200, data: { agreementList: [ended] } }, meal],
  ['nothing', { code: 200, data: {} }, meal],
])(
  'with %s left to sign, two taps on a course that waits for a signature open one page',
  async (_, answer, outcome) => {
    const store = await startPhone()
    answerWith(() => answer)
    const tap = () => openMyCourse({ ...course, ...waiting })
    // Both taps start before an answer arrives. The first then finds `taps` at 2 instead of its
    // own 1 and gives up.
    await Promise.all([tap(), tap()])
    expect(happened.mock.calls).toEqual([[outcome]])
    expect(store.agreementCourseId === 7).toBe(outcome === agreements)
  },
)
