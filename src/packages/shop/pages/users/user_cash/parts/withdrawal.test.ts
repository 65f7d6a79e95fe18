/*
 * Pins down how a typed withdrawal amount is cut and which fault a form reports first. Extra
 * decimals are dropped, not rounded.
 */
import { expect, test } from 'vitest'
import { amountIn, withdrawalFault, withdrawalForm } from './withdrawal'

test.each([
  ['12.345', '12.34'],
  ['1.2.3', '1.2'],
  ['a12', ''],
  ['12,', '12,'],
])('Of a typed %s the field keeps "%s"', (typed, kept) => expect(amountIn(typed)).toBe(kept))

const card = { name: '林', cardum: '6222', bankName: '工商银行' }

// Rows fill in one field after another, which fixes the order of the checks. "12,5" passes the
// decimals check but is no number, while "10." counts as 10.
test.each([
  ['bank', {}, '', '请填写持卡人姓名'],
  ['bank', { name: '林' }, '', '请填写卡号'],
  ['bank', { name: '林', cardum: '6222' }, '', '请选择银行'],
  ['weixin', {}, '', '请填写微信号'],
  ['alipay', {}, '', '请填写账号'],
  ['alipay', { name: 'lin' }, '', '请填写提现金额'],
  ['bank', card, '9.999', '提现金额保留2位小数'],
  ['bank', card, '.5', '提现金额不能低于9'],
  ['bank', card, '.', '请填写提现金额'],
  ['bank', card, '12,5', '请填写正确的提现金额'],
  ['bank', card, '9', undefined],
  ['bank', card, '10.', undefined],
] as const)('By %s, %o and "%s" say: %s', (method, entered, money, fault) => {
  const form = withdrawalForm(method, { name: '', codes: [], ...entered }, money)
  expect(withdrawalFault(form, '9')).toBe(fault)
})
