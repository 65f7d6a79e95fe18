import { phoneLength, typedPhone } from '@/domain/session/phoneText'
import { byId } from './dom'

/** Takes a whole number as phones copy it and fill it in, "+86 138 0013 8000" too. */
export function phoneField(id: string) {
  const field = byId<HTMLInputElement>(id)
  let phone = field.value
  field.addEventListener('input', () => {
    phone = typedPhone(field.value, phone)
    if (phone.length === phoneLength) field.value = phone
  })
}
