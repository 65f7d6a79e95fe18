/*
 * Checks which message a contact and a text give. The contact is judged first: ten digits with no
 * text get the message about the phone number.
 */
import { expect, test } from 'vitest'
import { emptyForm, mistakeIn } from './feedbackForm'

test.each([
  ['', '卡顿', ''],
  ['13800138000', ' ', ''],
  ['lin@mail.example', '卡顿', ''],
  ['138001380001', '卡顿', '请输入正确的手机号码'],
  ['1380013800', '', '请输入正确的手机号码'],
  ['', '', '请输入你描述的问题'],
])('the contact "%s" with the text "%s"', (contactInfo, fbTitle, mistake) => {
  expect(mistakeIn({ ...emptyForm(), contactInfo, fbTitle })).toBe(mistake)
})
