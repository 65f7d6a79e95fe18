import { phoneDigits } from '@/domain/session/phoneText'
import { byId } from './dom'

export const phoneLength = 11

/** Takes a whole number as phones copy it and fill it in, "+86 138 0013 8000" too. */
export function phoneField(id: string) {
  const field = byId<HTMLInputElement>(id)
  field.addEventListener('input', () => {
    const digits = phoneDigits(field.value)
    if (digits.length === phoneLength) field.value = digits
  })
}
