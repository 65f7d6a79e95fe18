export const phoneLength = 11

/** The digits of a phone number as typed, pasted or filled in with its country code. */
export function phoneDigits(text: string) {
  const digits = text.replace(/\D/g, '')
  return digits.replace(digits.length > phoneLength ? /^(00)?86/ : '', '').slice(0, phoneLength)
}

/** What a field holds after a key. A digit that slips into a whole number pushes none out of it. */
export function typedPhone(text: string, before: string) {
  const isOneTooMany =
    before.length === phoneLength && text.replace(/\D/g, '').length === phoneLength + 1
  return isOneTooMany ? before : phoneDigits(text)
}

/** "138 0013 8000", as phone numbers are read out. */
export const groupedPhone = (digits: string) =>
  [digits.slice(0, 3), digits.slice(3, 7), digits.slice(7)].filter(Boolean).join(' ')
