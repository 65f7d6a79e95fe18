/*
 * Draws a square product picture from a tinted ground, a pale disc, an illustration and an
 * optional caption.
 */
import { illustration } from './illustrations'
import { ground, lettering, lines, svg } from './svg'

type Asked = Partial<Record<string, string>>

const tints = [
  ['#eef4ff', '#cfe0ff'],
  ['#fff1ea', '#ffd9c4'],
  ['#ebfbf2', '#c4f0d8'],
  ['#f4eeff', '#ddd0ff'],
  ['#fff9e6', '#ffeab0'],
  ['#e8f9fd', '#c2ecf7'],
] as const

/** A picture of a product. The line of text tells similar products apart. */
export function ware({ thing = 'books', tint = '0', line = '' }: Asked) {
  // Tints wrap around, so 8 gives tint 2. A caption moves the illustration up by 30 and is cut to
  // one line of 12 Chinese characters, with an ellipsis if it is longer.
  return svg(
    750,
    750,
    ground(750, 750, tints[Number(tint) % tints.length]!),
    '<circle cx="375" cy="375" r="260" fill="#fff" opacity=".55"/>',
    illustration(thing, 205, line ? 175 : 205, 340),
    ...(line ? lines(line, 12, 1) : []).map((text) =>
      lettering(text, 375, 600, { size: 44, weight: 700, fill: '#3b4560', anchor: 'middle' }),
    ),
  )
}
