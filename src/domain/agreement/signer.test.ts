/*
 * Checks which mistake, if any, is reported for a phone and an ID number.
 */
import { expect, test } from 'vitest'
import { mistakeInSigner } from './signer'

const [phone, card] = ['请输入正确的联系方式', '请输入正确的身份证号码']

// The last five rows each break one part of the ID number: month 13, day 00, a year in the 2100s,
// a leading 0, and 17 characters.
test.each([
  ['13800138000', '430111199603180024', undefined],
  ['12345', '43011119960231002X', undefined],
  ['', '', undefined],
  ['073186001234', 'wrong too', phone],
  ['1', '430111199613180024', card],
  ['1', '430111199603000024', card],
  ['1', '430111219603180024', card],
  ['1', '030111199603180024', card],
  ['1', '43011119960318002', card],
])('"%s" with "%s": %s', (phonenumber, cardNumber, mistake) =>
  expect(mistakeInSigner({ phonenumber, cardNumber })).toBe(mistake),
)
