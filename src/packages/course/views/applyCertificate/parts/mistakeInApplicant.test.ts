/*
 * Checks which phone and ID numbers an application accepts.
 */
import { expect, test } from 'vitest'
import { mistakeInApplicant } from './mistakeInApplicant'

// A small x or 16 digits are refused. In the last row both numbers are wrong, and the phone number
// is reported because it is checked first.
test.each([
  ['13800138000', '430111960318002', undefined],
  ['13800138000', '43011119960318002X', undefined],
  ['13800138000', '43011119960318002x', '输入的身份证格式不正确'],
  ['13800138000', '4301111996031800', '输入的身份证格式不正确'],
  ['12800138000', 'wrong too', '输入的手机号格式不正确'],
])('%s with %s: %s', (phoneNumber, cardNumber, mistake) =>
  expect(mistakeInApplicant({ phoneNumber, cardNumber })).toBe(mistake),
)
