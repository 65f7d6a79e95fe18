/** Lets a text have the size that the learner has chosen, also where it was pasted with its own. */
export function followTextSize(content: DocumentFragment) {
  for (const element of content.querySelectorAll<HTMLElement>('[style]')) {
    if (element.closest('math')) continue
    const { style } = element
    const isRaised = style.verticalAlign.startsWith('su')
    if (style.fontSize) style.fontSize = isRaised ? '0.75em' : ''
    style.lineHeight = ''
  }
  for (const font of content.querySelectorAll('font')) font.removeAttribute('size')
}
