/*
 * Checks the phone helpers from single key presses up to free text with opening hours. Most rows
 * hold a near miss, such as one digit too many, to show where a text stops being a mobile number.
 */
import { expect, test } from 'vitest'
import {
  firstNumber,
  groupedPhone,
  isPhone,
  mobileOrGiven,
  phoneDigits,
  phoneOrOther,
  typedPhone,
} from './phone'

test.each([
  ['13800138000', true],
  ['12800138000', false],
  ['1380013800', false],
  ['138001380001', false],
])('%s is a mobile number: %s', (text, passes) => {
  expect(isPhone(text)).toBe(passes)
})

// "8613" keeps its 86, because a country code is only removed if a 1 and ten more digits follow.
// Otherwise digits would vanish while somebody is still typing.
test.each([
  ['138 0013 8000', '13800138000'],
  ['+86 138-0013-8000', '13800138000'],
  ['008613800138000', '13800138000'],
  ['１３８００１３８０００', '13800138000'],
  // Too many digits, but no country code: the ones typed first count.
  ['138001380009', '13800138000'],
  ['8613', '8613'],
  ['0731-8600 1234', '073186001234'],
])('The phone number in "%s" is %s', (text, digits) => {
  expect(phoneDigits(text)).toBe(digits)
})

// In the second row a 9 slips into a complete number. Leaving out that digit gives the number from
// before, so it stays. The third row differs in more than one extra digit and replaces it.
test.each([
  ['1380013800', '138001380009', '13800138000'],
  ['13800138000', '138 0091 38000', '13800138000'],
  ['13800138000', '13900139000', '13900139000'],
  ['13800138000', '+86 139 0013 9000', '13900139000'],
  ['07318600123', '073186001234', '073186001234'],
  ['13800138000', '0731-8600 1234', '073186001234'],
])('%s becomes, when "%s" is in its field, %s', (before, text, digits) => {
  expect(typedPhone(text, before)).toBe(digits)
})

// The digits in the last row do form a mobile number, but its letters and "@" show that it is an
// account, so the whole text stays.
test.each([
  ['+86 138 0013 8000 ', '13800138000'],
  [' xiao man', 'xiaoman'],
  ['130102 19900307 1234', '130102199003071234'],
  ['lin13800138000@mail.example', 'lin13800138000@mail.example'],
])('"%s" in a field for a phone or an account is %s', (text, account) => {
  expect(phoneOrOther(text)).toBe(account)
})

// Empty groups are dropped, so "138" gets no blank at its end.
test.each([
  ['', ''],
  ['138', '138'],
  ['1380', '138 0'],
  ['13800138000', '138 0013 8000'],
])('%s shows as "%s"', (digits, shown) => {
  expect(groupedPhone(digits)).toBe(shown)
})

// The third row has twelve digits and is no mobile number, so even its blanks stay.
test.each([
  ['+86 138 0013 8000', '13800138000'],
  ['0731-8600 1234', '0731-8600 1234'],
  ['138 0013 80009', '138 0013 80009'],
  ['', ''],
])('the stored number "%s" is shown in its field as "%s"', (stored, shown) => {
  expect(mobileOrGiven(stored)).toBe(shown)
})

// Hours must not be taken for digits of a number: "8008800 9-18点" would otherwise read as a
// service number of ten digits. "10086" has just the five digits that a match needs. "110" has
// fewer, so the text itself is returned.
test.each([
  ['400-000-0697（9:00-21:00）', '400-000-0697'],
  ['24小时热线：400-000-0697', '400-000-0697'],
  ['(0731)84123456', '(0731)84123456'],
  ['0731-84123456 8:30-17:30', '0731-84123456'],
  ['8:30-17:30 400 000 0697 13800138000', '400 000 0697'],
  ['+86 138 0013 8000 / 10086', '+86 138 0013 8000'],
  ['电话 0086 138 0013 8000', '0086 138 0013 8000'],
  ['+86 10 8412 3456（9:00-21:00）', '+86 10 8412 3456'],
  ['400-66-12345 13800138000', '400-66-12345'],
  ['+86 13800-138000', '+86 13800-138000'],
  ['0731 84 123456', '0731 84 123456'],
  ['80088008 10:00-18:00', '80088008'],
  ['8008-8008（24小时）', '8008-8008'],
  ['8008800 9-18点', '8008800'],
  ['10086', '10086'],
  ['110', '110'],
  [4000000697 as unknown as string, '4000000697'],
])('a tap on "%s" calls %s', (text, number) => {
  expect(firstNumber(text)).toBe(number)
})
