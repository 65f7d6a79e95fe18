// Screen readers and keyboards continue where the focus is. The hidden field that opens the phone's
// file picker is never pressed.
const controls = 'a, button, input:not([type=file]), textarea, [tabindex]'
const fields = 'input, textarea'
const headings = 'h1, h2'

let pressed: HTMLElement | null = null

function note({ target }: Event) {
  pressed = (target as Element).closest<HTMLElement>(controls) ?? pressed
}
addEventListener('click', note, true)

let hasTyped = false
function noteKey(event: Event) {
  hasTyped = (event.target as Element).matches(fields)
  if (hasTyped) note(event)
}
addEventListener('keydown', noteKey, true)

/** After any key, the browser draws a ring. A finger that has typed on a phone does not need it. */
function focus(to?: HTMLElement | null) {
  to?.focus({ preventScroll: true })
  if (!to || !hasTyped) return
  to.style.outline = 'none'
  to.addEventListener('blur', () => (to.style.outline = ''), { once: true })
}

/** An iPhone does not focus the buttons that are tapped, so the browser cannot name this one. */
export const lastPressed = () => pressed

/** Somebody who has gone on to a field must not lose it to something that opens late. */
export const isTyping = () =>
  pressed === document.activeElement && Boolean(pressed?.matches(fields))

/** Continues at a control that was pressed before. A field would bring up the keyboard. */
export function returnFocus(to: HTMLElement) {
  pressed = to
  if (!to.matches(fields)) focus(to)
}

/** Goes to what says where the learner is: the chosen tab, the heading or the first button. */
export function focusTop(frame: Element) {
  const top =
    frame.querySelector<HTMLElement>('[aria-current=page]') ??
    [...frame.querySelectorAll<HTMLElement>(headings)].find((one) => one.textContent?.trim()) ??
    frame.querySelector('button')
  if (top?.matches(headings)) top.tabIndex = -1
  focus(top)
}
