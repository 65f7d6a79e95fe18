import { isComposing } from '@/util/isComposing'

/**
 * Handles the Enter key in a form with several fields: it moves to the next field, and closes the
 * keyboard in the last one. Otherwise Enter would submit a half-filled form.
 */
export function toNextField(event: KeyboardEvent) {
  const field = event.target as HTMLInputElement | HTMLTextAreaElement
  // Enter also presses buttons, and completes a word on a Chinese keyboard.
  if (!field.matches('input, textarea') || isComposing(event)) return
  event.preventDefault()
  const fields = [...field.form!.querySelectorAll<HTMLElement>('input, textarea')]
  const next = fields[fields.indexOf(field) + 1]
  if (next) next.focus()
  else field.blur()
}
