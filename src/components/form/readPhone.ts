import { typedPhone } from '@/util/phone'

/**
 * Reads the digits of a phone field after a key press and writes them back as `shownAs` formats them.
 * The caret stays behind the same digit.
 */
export function readPhone(
  field: HTMLInputElement,
  before: string,
  shownAs = (digits: string) => digits,
) {
  const digits = typedPhone(field.value, before)
  if (field.value === shownAs(digits)) return digits
  const behindCaret = typedPhone(
    field.value.slice(field.selectionStart ?? field.value.length),
    '',
  ).length
  field.value = shownAs(digits)
  const caret = shownAs(digits.slice(0, -behindCaret || undefined)).length
  field.setSelectionRange(caret, caret)
  return digits
}
