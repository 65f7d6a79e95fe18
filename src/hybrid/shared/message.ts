const box = document.createElement('div')
box.className = 'message-box'
box.setAttribute('role', 'alert')
let closing: ReturnType<typeof setTimeout>

/** Shows a text in the middle of the screen. It replaces one that still shows. */
export function message(text: string, shownFor = 1500) {
  box.textContent = text
  document.body.append(box)
  clearTimeout(closing)
  closing = setTimeout(() => box.remove(), shownFor)
}
