import { readPhone } from '@/components/form/readPhone'
import { byId } from './dom'

/** Keeps only the digits of a phone number. People paste numbers with "+86" or spaces. */
export function phoneField(id: string) {
  const field = byId<HTMLInputElement>(id)
  let phone = readPhone(field, '')
  field.addEventListener('input', () => (phone = readPhone(field, phone)))
}
