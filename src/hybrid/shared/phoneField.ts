import { readPhone } from '@/components/form/readPhone'
import { byId } from './dom'

/** Keeps only the digits of a phone number in a field. People paste it with "+86" or blanks. */
export function phoneField(id: string) {
  const field = byId<HTMLInputElement>(id)
  let phone = readPhone(field, '')
  field.addEventListener('input', () => (phone = readPhone(field, phone)))
}
