const sides = ['marginLeft', 'marginRight', 'paddingLeft', 'paddingRight'] as const
const ends = ['marginTop', 'marginBottom', 'paddingTop', 'paddingBottom'] as const

/**
 * Word processors indent by the margins of a sheet of paper, or by all the blanks that stood before
 * a date. That can be wider than a phone. Indents of one or two characters stay as they are.
 */
export function limitIndents(element: HTMLElement) {
  const { style, tagName } = element
  // A share of the width fits a phone as it is.
  const indented = sides.filter((side) => parseFloat(style[side]) > 0 && !style[side].endsWith('%'))
  const firstLine = parseFloat(style.textIndent) || 0
  const isOnly = indented.length + Number(firstLine > 0) === 1
  const most = isOnly ? '30%' : '16px'
  // In a frame that is only as wide as its words, a share counts as nothing, and the last word would
  // break. The columns of a table are too narrow for a whole indent.
  const mayStay = isOnly && !element.closest('table')
  const limited = (indent: string, least: string) =>
    mayStay && isShort(indent) ? indent : `min(${indent}, max(${most}, ${least}))`
  // The numbers of a list stand in its indent.
  const least = /^[OU]L$/.test(tagName) ? '2em' : '16px'

  for (const side of indented) style[side] = limited(style[side], least)
  if (firstLine > 0) style.textIndent = limited(style.textIndent, '2em')

  const sumOf = (...of: (typeof sides)[number][]) =>
    indented
      .filter((side) => of.includes(side))
      .map((side) => style[side])
      .join(' + ')
  const left = sumOf('marginLeft', 'paddingLeft')
  const margins = sumOf('marginLeft', 'marginRight')
  // A first line that hangs out to the left begins in the indent.
  if (firstLine < 0 && left) style.textIndent = `max(${style.textIndent}, -1 * (${left}))`
  if (style.width && margins) style.maxWidth = `calc(100% - (${margins}))`
  if (parseFloat(style.width) > 500 || /(cm|mm|in)$/.test(style.width)) closeSheet(style)
}

/** About 48 px in each unit. */
const short: Record<string, number> = { px: 48, pt: 36, em: 3, rem: 3, cm: 1.3, mm: 13, in: 0.5 }
const isShort = (indent: string) => parseFloat(indent) <= short[indent.replace(/[\d.]+/, '')]!

/** A sheet of paper is also taller than its text. */
function closeSheet(style: CSSStyleDeclaration) {
  style.minHeight = ''
  for (const end of ends) if (parseFloat(style[end]) > 0) style[end] = `min(${style[end]}, 16px)`
}

/** About 30 % of a phone's width, in narrow or wide blanks. */
const mostBlanks = /^([\u00a0 ]{24}|[\u2003\u3000]{6})[\u00a0\u2003\u3000 ]+/

/** The same for an indent that still consists of blanks. Underlined ones are a gap to fill in. */
export function limitBlanks(text: Text) {
  if (mostBlanks.test(text.data) && !text.parentElement?.closest('u, [style*="underline"], pre'))
    text.data = text.data.replace(mostBlanks, '$1')
}
