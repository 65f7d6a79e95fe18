/*
 * Checks that lives 1 and 3 share a group although live 2 stands between them, and that days keep
 * the order of their first appearance, not that of the calendar.
 */
import { expect, test } from 'vitest'
import { daysOf } from './daysOf'

test('Lives of one day stand together, wherever they came', () => {
  const live = (courseId: number, liveDateDay: string) => ({
    courseId,
    courseName: '',
    liveDateDay,
  })
  const days = daysOf([live(1, '5月2日'), live(2, '5月1日'), live(3, '5月2日')])
  expect(
    days.map(({ name, childList }) => [name, ...childList.map((row) => row.courseId)]),
  ).toEqual([
    ['5月2日', 1, 3],
    ['5月1日', 2],
  ])
})
