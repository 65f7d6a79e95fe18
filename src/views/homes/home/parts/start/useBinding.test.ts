/*
 * Checks how the organisation is cut out of scanned text: an empty parameter gives an empty
 * string, a missing one gives undefined.
 */
import { expect, test } from 'vitest'
import { organisationIn } from './useBinding'

test.each([
  ['https://h5.example/download.html?orgDeptId=697&iswx=1', '697'],
  ['https://h5.example/download.html?a=1&orgDeptId=1234', '1234'],
  ['orgDeptId=88 请用手机扫描', '88'],
  ['https://h5.example/download.html?orgDeptId=&iswx=1', ''],
  ['https://h5.example/', undefined],
])('The organisation in "%s" is %s', (text, organisation) => {
  expect(organisationIn(text)).toBe(organisation)
})
