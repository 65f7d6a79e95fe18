/*
 * Checks which mistake `formMistake` reports first. Each bad row spoils a complete form in one
 * respect.
 */
import { expect, test } from 'vitest'
import { formMistake } from './passwordRules'

const good = { password: 'Abcdefg1', qr_password: 'Abcdefg1', captcha: '1234' }

// The last two rows change both password fields together; otherwise the text about differing
// passwords would come before the rule under test.
test.each([
  [good, undefined],
  [{ ...good, password: '' }, '请输入新密码'],
  [{ ...good, qr_password: '' }, '请确认新密码'],
  [{ ...good, qr_password: 'Abcdefg2' }, '两次输入的密码不一致！'],
  [{ ...good, captcha: '' }, '请输入验证码'],
  // The password itself is checked only once the form is complete.
  [{ ...good, password: 'Abc1', qr_password: 'Abc1' }, '密码规则为8-20位字母加数字'],
  [{ ...good, password: 'abcdefg1', qr_password: 'abcdefg1' }, '输入密码必须包含大小写和数字'],
])('%o: %s', (form, mistake) => {
  expect(formMistake(form)).toBe(mistake)
})
