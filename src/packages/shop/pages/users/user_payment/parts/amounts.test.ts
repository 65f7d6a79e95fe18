/*
 * Checks how typed amounts are read for a recharge and for a transfer. A recharge keeps whole yuan
 * and drops the decimals, whereas a transfer keeps cents.
 */
import { expect, test } from 'vitest'
import { rechargeMistake, transferAmount, wholeYuan } from './amounts'

test.each<(string | undefined)[]>([
  ['0012', '12', undefined],
  ['12.5', '12', undefined],
  ['1。5', '1', undefined],
  ...['12,5', '1,000', '1.000', '12，5', '1 2', '-5', '5万'].map((typed) => [
    typed,
    typed,
    '充值金额必须为数字',
  ]),
  ['50000', '50000', undefined],
  ['50001', '50001', '充值金额最大值为50000'],
  ['00', '0', '充值金额不能为0'],
  ['0.99', '0', '充值金额不能为0'],
  ['.5', '', '充值金额必须为数字'],
  ['', '', '充值金额必须为数字'],
])('A typed "%s" is a recharge of "%s"', (typed = '', yuan, mistake) => {
  // The mistake is judged on the shortened text, so "0.99" becomes "0" and is refused as zero, not
  // as a decimal.
  expect([wholeYuan(typed), rechargeMistake(wholeYuan(typed))]).toEqual([yuan, mistake])
})

test('A transfer takes cents and 0, and nothing that only looks like a number', () => {
  expect(['12.50', ' 3 ', '.5', '0'].map(transferAmount)).toEqual([12.5, 3, 0.5, 0])
  for (const typed of ['', ' ', '.', '-1', '12元', '1.000', '1e3', '0x10', 'Infinity'])
    expect(transferAmount(typed)).toBeUndefined()
})
