import { expect, test } from 'vitest'
import { isPhone, isSmsCode, newPasswordFault } from './inputRules'

test.each([
  [isPhone, '13800138000', true],
  [isPhone, '12800138000', false],
  [isPhone, '1380013800', false],
  [isPhone, '138001380001', false],
  [isSmsCode, 'a_1', true],
  [isSmsCode, '12 34', false],
  [isSmsCode, '验证码', false],
])('%o %s: %s', (rule, text, passes) => {
  expect(rule(text)).toBe(passes)
})

const length = '密码规则为8-20位字母加数字'
const kinds = '输入密码必须包含大小写和数字'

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
