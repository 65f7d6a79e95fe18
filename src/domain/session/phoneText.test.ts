/*
 * Checks how phone numbers are cleaned, typed and grouped, with tables of inputs and results.
 */
import { expect, test } from 'vitest'
import { groupedPhone, phoneDigits, typedPhone } from './phoneText'

// A leading 86 goes only if there are more than 11 digits, so the four digits of `8613` stay.
test.each([
  ['138 0013 8000', '13800138000'],
  ['+86 138-0013-8000', '13800138000'],
  ['008613800138000', '13800138000'],
  // Too many digits, but no country code: the ones typed first count.
  ['138001380009', '13800138000'],
  ['8613', '8613'],
])('The phone number in "%s" is %s', (text, digits) => {
  expect(phoneDigits(text)).toBe(digits)
})

// Twelve digits typed over a full number leave the old one in place, as in the second row. The
// other rows go through `phoneDigits`.
test.each([
  ['1380013800', '138001380009', '13800138000'],
  ['13800138000', '138 0091 38000', '13800138000'],
  ['13800138000', '13900139000', '13900139000'],
  ['13800138000', '+86 139 0013 9000', '13900139000'],
])('%s becomes, when "%s" is in its field, %s', (before, text, digits) => {
  expect(typedPhone(text, before)).toBe(digits)
})

test.each([
  ['', ''],
  ['138', '138'],
  ['1380', '138 0'],
  ['13800138000', '138 0013 8000'],
])('%s shows as "%s"', (digits, shown) => {
  expect(groupedPhone(digits)).toBe(shown)
})
