/*
 * Runs the terms of each kind on partial figures and compares the badge, or else the line, so a
 * seckill with a null quota expects neither.
 */
import { expect, test } from 'vitest'
import { activityKinds } from './activityKinds'

test.each([
  [1, { storeSeckill: { quota: '50', num: 1 } }, '仅剩50名'],
  [1, { storeSeckill: { quota: null, num: 1 } }, undefined],
  [2, { storeBargain: {} }, '已有0人砍价成功'],
  [3, { storeCombination: { people: 2, sales: 3, quotaShow: null } }, '2人团 | 已有3人报名'],
])('An activity of kind %i with the figures %j reads %s', (type, activity, text) => {
  const { badge, line } = activityKinds[type]!.terms(activity as never)
  expect(badge ?? line).toBe(text)
})
