import { readingTime } from '@/util/readingTime'

const box = document.createElement('div')
box.className = 'message-box'
box.setAttribute('role', 'alert')
let closing: ReturnType<typeof setTimeout>

/** Shows a text in the middle of the screen. It replaces one that still shows. */
export function message(text: string, shownFor = readingTime(text)) {
  box.textContent = text
  document.body.append(box)
  clearTimeout(closing)
  closing = setTimeout(() => box.remove(), shownFor)
}
