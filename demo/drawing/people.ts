import { illustration } from './illustrations'
import { ground, lettering, lines, svg } from './svg'

type Asked = Partial<Record<string, string>>

const grounds = [
  ['#dcebff', '#c4dcff'],
  ['#ffe9d6', '#ffd9b8'],
  ['#e9e2ff', '#d8ccff'],
  ['#d9f5ea', '#bdeedb'],
] as const
const learners = ['woman-student', 'man-student', 'student', 'woman-artist', 'woman', 'man']
const teachers = [
  'woman-teacher',
  'man-teacher',
  'woman-scientist',
  'man-health-worker',
  'man-firefighter',
  'woman-health-worker',
]

const portrait = (name: string, seed: number) =>
  svg(200, 200, ground(200, 200, grounds[seed % grounds.length]!), illustration(name, 24, 30, 152))

const chosen = (names: string[], seed: number) => names[seed % names.length]!

export const avatar = ({ seed }: Asked) => portrait(chosen(learners, Number(seed)), Number(seed))
export const teacher = ({ seed }: Asked) => portrait(chosen(teachers, Number(seed)), Number(seed))

/** Sign and name of a school. The white one stands on its theme colour. */
export function logo({ name = '', colour = '#2090fe', white }: Asked) {
  const [tile, sign, text] = white ? ['#fff', colour, '#fff'] : [colour, '#fff', colour]
  return svg(
    116 + Array.from(name).length * 40,
    88,
    `<rect x="4" y="4" width="80" height="80" rx="22" fill="${tile}"/>`,
    `<path transform="translate(14 16) scale(1.88)" fill="${sign}" d="M16 5 2 12l14 7 10-5v8h2v-9zM8 17.500v5.500c0 2 4 4 8 4s8-2 8-4v-5.500l-8 4z"/>`,
    lettering(name, 104, 59, { size: 42, weight: 700, fill: text }),
  )
}

/** A slide of the guide at the first start. */
export function guide({ title = '', text = '', picture = 'graduation-cap', page = '1' }: Asked) {
  const dots = [1, 2, 3].map((dot) => {
    const isHere = dot === Number(page)
    return `<rect x="${318 + dot * 32}" y="1500" width="${isHere ? 28 : 14}" height="14" rx="7" fill="#2090fe" opacity="${isHere ? 1 : 0.25}"/>`
  })
  return svg(
    780,
    1688,
    ground(780, 1688, ['#e8f3ff', '#ffffff']),
    '<circle cx="390" cy="600" r="290" fill="#2090fe" opacity=".08"/><circle cx="390" cy="600" r="210" fill="#2090fe" opacity=".1"/>',
    illustration(picture, 230, 440, 320),
    lettering(title, 390, 1080, { size: 60, weight: 700, fill: '#1f2637', anchor: 'middle' }),
    ...lines(text, 18, 2).map((line, index) =>
      lettering(line, 390, 1160 + index * 56, { size: 36, fill: '#5a6276', anchor: 'middle' }),
    ),
    ...dots,
  )
}
