import { illustration, illustrationFor } from './illustrations'
import { coloursOf, ground, lettering, lines, svg } from './svg'

type Asked = Partial<Record<string, string>>

/**
 * The cover of a course, with its title, kind and subject. The square one has more room at the
 * bottom. The title keeps clear of the corners, which the app covers with a back arrow, a word or a
 * price.
 */
export function cover({ title = '', tag = '', about, square }: Asked) {
  const written = lines(title, 7, 2)
  const top = written.length > 1 ? 92 : 122
  const [width, height] = square ? [400, 400] : [524, 294]
  return svg(
    width,
    height,
    ground(width, height, coloursOf(title + about)),
    '<circle cx="410" cy="150" r="190" fill="#fff" opacity=".1"/><circle cx="500" cy="260" r="130" fill="#fff" opacity=".08"/>',
    illustration(illustrationFor(title, about), width - 180, height - 184, 150),
    ...written.map((line, index) =>
      lettering(line, 44, top + index * 52, { size: 42, weight: 700 }),
    ),
    lettering(tag, 44, top + written.length * 52 - 4, { size: 30, opacity: 0.85 }),
  )
}

/** The square picture of goods. */
export function goods({ title = '' }: Asked) {
  return svg(
    400,
    400,
    ground(400, 400, coloursOf(title)),
    '<circle cx="200" cy="170" r="130" fill="#fff" opacity=".16"/>',
    illustration(illustrationFor(title), 115, 85, 170),
    ...lines(title, 9, 1).map((line) =>
      lettering(line, 200, 352, { size: 36, weight: 700, anchor: 'middle' }),
    ),
  )
}

/** The banner on the home tab. Long lines of its title break once more. */
export function banner({ title = '', text = '' }: Asked) {
  const written = title.split('\n').flatMap((line) => lines(line, 13, 2))
  const size = Math.min(60, Math.floor(660 / Math.max(...written.map(({ length }) => length))))
  const [top, bottom] = written.length > 1 ? [130, 306] : [182, 262]
  return svg(
    1052,
    396,
    ground(1052, 396, ['#1b2a56', '#0f7d8c']),
    '<circle cx="900" cy="200" r="230" fill="#fff" opacity=".06"/><circle cx="980" cy="60" r="150" fill="#fff" opacity=".05"/>',
    illustration(illustrationFor(title), 730, 90, 250),
    ...written.map((line, index) => lettering(line, 58, top + index * 84, { size, weight: 700 })),
    lettering(text, 58, bottom, { size: 34, opacity: 0.85 }),
  )
}

/** The picture beside a news row. */
export function news({ title = '', about }: Asked) {
  const [from, to] = coloursOf(title)
  return svg(
    360,
    240,
    ground(360, 240, ['#eef4ff', '#dbe8ff']),
    `<circle cx="180" cy="120" r="92" fill="${from}" opacity=".14"/><circle cx="300" cy="40" r="60" fill="${to}" opacity=".08"/>`,
    illustration(illustrationFor(title, about), 115, 55, 130),
  )
}
