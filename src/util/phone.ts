import { halfWidth, unspaced } from './plainText'

export const phoneLength = 11

/** Whether this is a mobile number. Some forms accept other numbers too. */
export const isPhone = (text: string) => /^1[3-9]\d{9}$/.test(text)

const digitsIn = (text: string) => halfWidth(text).replace(/\D/g, '')

const withoutCountry = (digits: string) => digits.replace(/^(00)?86(?=1\d{10})/, '')

/** The digits of a phone number that was typed, pasted or filled in, without its country code. */
export function phoneDigits(text: string) {
  const digits = withoutCountry(digitsIn(text))
  // A landline number may be longer. Cutting it would give another number.
  return digits.startsWith('1') ? digits.slice(0, phoneLength) : digits
}

/** The digits in a phone field after a key press. An extra digit in a complete number is ignored. */
export function typedPhone(text: string, before: string) {
  const digits = digitsIn(text)
  const without = (place: number) => digits.slice(0, place) + digits.slice(place + 1)
  const hasOneMore = Array.from(digits).some((_, place) => without(place) === before)
  return isPhone(before) && hasOneMore ? before : phoneDigits(text)
}

/** "138 0013 8000", as phone numbers are read out. */
export const groupedPhone = (digits: string) =>
  [digits.slice(0, 3), digits.slice(3, 7), digits.slice(7)].filter(Boolean).join(' ')

/**
 * For fields that accept a phone number or something else, such as an account name or an identity
 * number. A number with more digits than a phone number is something else.
 */
export function phoneOrOther(text: string) {
  const other = unspaced(text)
  const phone = withoutCountry(digitsIn(text))
  return isPhone(phone) && /^[\d+()-]+$/.test(other) ? phone : other
}

/**
 * A stored text without blanks and country code if that makes it a mobile number. Otherwise it stays
 * as it is, even if there is none.
 */
export function mobileOrGiven(text: string) {
  const phone = phoneOrOther(String(text))
  return isPhone(phone) ? phone : text
}

const gap = '[\\s().–—-]'
const countryCode = `(\\+|00)\\d+${gap}*(\\d\\d${gap}+)?`
/** What follows the digits of an hour, as in "10:00", "10.00" and "9-18点". */
const afterHour = '[-–—~至到]?(\\d\\d?)?[点时小]|[:.]\\d\\d'
/**
 * Service and mobile numbers. Their length is fixed, so offices group their digits as they like. Eight
 * digits without a gap are a local number.
 */
const knownLength = `([48]00(?!\\d{5}\\b)(${gap}*\\d){7}|1[3-9]\\d(${gap}*\\d){8})(?!\\d|${afterHour})`
const otherNumber = `(\\d{3,4}${gap}+(\\d{2,4}${gap}+)?)?\\d{3,}`
const numbers = new RegExp(`(${countryCode})?\\(?(${knownLength}|${otherNumber})`, 'g')

/**
 * The first number in a text that a school has typed, which may also name opening hours. Some
 * services send a plain number as one.
 */
export const firstNumber = (text: string) =>
  halfWidth(String(text))
    .match(numbers)
    ?.find((number) => digitsIn(number).length >= 5) ?? text
