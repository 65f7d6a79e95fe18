import { illustration } from './illustrations'
import { ground, lettering, svg, widthOfText } from './svg'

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

export const defaultAvatar = () => portrait('bust-in-silhouette', 0)

/** One illustration without a ground. */
export const symbol = ({ name = '' }: Asked) => svg(64, 64, illustration(name, 0, 0, 64))

export const appIcon = ({ colour = '#2090fe' }: Asked) =>
  svg(200, 200, ground(200, 200, [colour, colour]), illustration('open-book', 40, 36, 120))

/** Sign and name of a school. The white one stands on its theme colour. */
export function logo({ name = '', colour = '#2090fe', white }: Asked) {
  const [tile, sign, text] = white ? ['#fff', colour, '#fff'] : [colour, '#fff', colour]
  return svg(
    108 + Math.ceil(widthOfText(name) * 52),
    88,
    `<rect width="88" height="88" rx="24" fill="${tile}"/>`,
    `<path transform="translate(14 16) scale(1.88)" fill="${sign}" d="M16 5 2 12l14 7 10-5v8h2v-9zM8 17.500v5.500c0 2 4 4 8 4s8-2 8-4v-5.500l-8 4z"/>`,
    lettering(name, 104, 63, { size: 52, weight: 700, fill: text }),
  )
}
