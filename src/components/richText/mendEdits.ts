import { textsIn } from './textsIn'

/** Restores what a text's author saw in the editor, and a browser would show differently. */
export function mendEdits(content: DocumentFragment) {
  // An editor may put a question's blank into another. They are one.
  for (const blank of content.querySelectorAll('.gapfilling-span .gapfilling-span'))
    blank.replaceWith(...blank.childNodes)
  for (const line of content.querySelectorAll('u, [style*="underline"]')) keepBlanks(line)
  for (const list of content.querySelectorAll('ol'))
    list.style.listStyleType ||= numbers[list.type] ?? ''
}

const numbers: Record<string, string> = {
  A: 'upper-alpha',
  a: 'lower-alpha',
  I: 'upper-roman',
  i: 'lower-roman',
}

/** Underlined blanks are a gap to fill in, but a browser shows only one of them. */
function keepBlanks(line: Element) {
  for (const text of textsIn(line))
    text.nodeValue = text.nodeValue!.replace(/ {2,}/g, (blanks) => '\u00a0'.repeat(blanks.length))
}
