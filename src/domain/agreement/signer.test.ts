import { expect, test } from 'vitest'
import { mistakeInSigner } from './signer'

const [phone, card] = ['请输入正确的联系方式', '请输入正确的身份证号码']

test.each([
  [' 13800138000 ', ' 430111199603180024 ', undefined],
  ['12345', '43011119960231002x', undefined],
  ['', ' ', undefined],
  ['138001380001', 'wrong too', phone],
  ['1', '430111199613180024', card],
  ['1', '430111199603000024', card],
  ['1', '430111219603180024', card],
  ['1', '030111199603180024', card],
  ['1', '43011119960318002', card],
])('"%s" with "%s": %s', (typedPhone, typedCard, mistake) =>
  expect(mistakeInSigner(typedPhone, typedCard)).toBe(mistake),
)
