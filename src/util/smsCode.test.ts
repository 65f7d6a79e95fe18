/*
 * The first run of exactly six digits wins, so 5 and 4001234567 are passed over. Without such a
 * run, the first six characters count.
 */
import { expect, test } from 'vitest'
import { smsCodeIn } from './smsCode'

test.each([
  ['【晴麦】您的验证码是202727，5分钟内有效。', '202727'],
  ['验证码 202727 5分钟内有效，咨询4001234567', '202727'],
  ['202 727', '202727'],
  ['2027271', '202727'],
  ['20', '20'],
])('"%s" contains the code %s', (text, code) => {
  expect(smsCodeIn(text)).toBe(code)
})
