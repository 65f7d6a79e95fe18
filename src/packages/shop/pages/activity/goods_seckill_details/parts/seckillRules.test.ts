/*
 * Checks the button's text for each status, and the sum of the sales figures.
 */
import { expect, test } from 'vitest'
import { buttonText, salesOf } from './seckillRules'

test.each([
  [2, 5, false, '立即购买'],
  [2, 0, false, '已售罄'],
  [2, 5, true, '已结束'],
  [2, 0, true, '已结束'],
  [1, 5, true, '未开始'],
  [0, 5, false, '已关闭'],
  [3, 5, false, undefined],
])('Status %d, %d left, ended %s: the button reads %s', (status, quota, hasEnded, text) => {
  expect(buttonText(status, quota, hasEnded)).toBe(text)
})

test('Sales are added as numbers, and are 0 without the added ones', () => {
  // A missing figure parses to NaN, which makes the whole sum 0, not 10.
  expect([salesOf({ sales: '10', ficti: '5' }), salesOf({ sales: 10 })]).toEqual([15, 0])
})
