const length = 11

/** The digits of a phone number as typed, pasted or filled in with its country code. */
export function phoneDigits(text: string) {
  const digits = text.replace(/\D/g, '')
  return digits.replace(digits.length > length ? /^(00)?86/ : '', '').slice(0, length)
}

/** "138 0013 8000", as phone numbers are read out. */
export const groupedPhone = (digits: string) =>
  [digits.slice(0, 3), digits.slice(3, 7), digits.slice(7)].filter(Boolean).join(' ')
