/**
 * For the Enter key in a form of several fields: it leads on to the next one, and closes the keyboard
 * in the last. A form that is half filled in, or half changed, would go out with it else.
 */
export function toNextField(event: KeyboardEvent) {
  const field = event.target as HTMLInputElement | HTMLTextAreaElement
  // Buttons are pressed with this key, and a Chinese keyboard ends a word with it.
  if (!field.matches('input, textarea') || event.isComposing) return
  event.preventDefault()
  const fields = [...field.form!.querySelectorAll<HTMLElement>('input, textarea')]
  const next = fields[fields.indexOf(field) + 1]
  if (next) next.focus()
  else field.blur()
}
