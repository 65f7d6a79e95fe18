/*
 * Checks the rules for typed SMS codes and new passwords.
 */
import { expect, test } from 'vitest'
import { isSmsCode, newPasswordFault } from './inputRules'

test.each([
  [isSmsCode, 'a_1', true],
  [isSmsCode, '12 34', false],
  [isSmsCode, '验证码', false],
])('%o %s: %s', (rule, text, passes) => {
  expect(rule(text)).toBe(passes)
})

const length = '密码规则为8-20位字母加数字'
const kinds = '输入密码必须包含大小写和数字'

// The second password has exactly 20 characters, the longest allowed, and the fourth has 21. The
// first just reaches the minimum of 8.
test.each([
  ['Abcdefg1', undefined],
  [`Abc1${'!'.repeat(16)}`, undefined],
  ['Abcdef1', length],
  ['Abc1'.repeat(5) + 'x', length],
  ['abcdefg1', kinds],
  ['ABCDEFG1', kinds],
  ['Abcdefgh', kinds],
])('The new password %s', (password, fault) => {
  expect(newPasswordFault(password)).toBe(fault)
})
