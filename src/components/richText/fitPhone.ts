import { fitTable } from './fitTable'
import { limitBlanks, limitIndents } from './limitIndents'
import { textsIn } from './textsIn'

/** Texts are often written for paper or for wide pages. This fits their own measures to a phone. */
export function fitPhone(content: DocumentFragment) {
  content.querySelectorAll('img').forEach(keepProportions)
  content.querySelectorAll('table').forEach(fitTable)
  for (const element of content.querySelectorAll<HTMLElement>('[style], nobr')) {
    // A table that scrolls has room for everything.
    if (element.closest('math, .table-scroller:not(.fits)')) continue
    letWrap(element)
    if (element.matches('table, tr, td, th')) continue
    letGrow(element)
    limitIndents(element)
  }
  for (const text of textsIn(content)) limitBlanks(text)
}

/** A picture that is narrowed to the screen must not keep its old height. */
function keepProportions(picture: HTMLImageElement) {
  const [width, height] = picture.dataset.imgSizeVal?.split(',') ?? []
  if (width && height) {
    picture.setAttribute('width', width)
    picture.setAttribute('height', height)
  }
  if (picture.style.width || picture.hasAttribute('width')) picture.style.height = 'auto'
}

/** A line that may not wrap would leave the screen. */
function letWrap(element: HTMLElement) {
  const style = element.getAttribute('style') ?? ''
  if (/white-space\s*:\s*pre\s*(;|!|$)/i.test(style)) element.style.whiteSpace = 'pre-wrap'
  else if (element.tagName === 'NOBR' || /:\s*nowrap/i.test(style))
    element.style.whiteSpace = 'normal'
}

/** Words take more lines on a phone, so a fixed height is only their least. */
function letGrow({ style, textContent }: HTMLElement) {
  if (!parseFloat(style.height) || !textContent?.trim()) return
  style.minHeight = style.height
  style.height = ''
}
