import { illustration } from './illustrations'
import { lettering, svg } from './svg'

const slides = 3

/** The first picture is in the middle, and the others are around it. */
const places = [
  [240, 400, 300],
  [96, 360, 130],
  [556, 330, 120],
  [570, 640, 130],
] as const

const dots = (page: number) =>
  Array.from({ length: slides }, (_, index) => {
    const isHere = index + 1 === page
    const x = 344 + index * 30 + (index + 1 > page ? 20 : 0)
    return `<rect x="${x}" y="1520" width="${isHere ? 34 : 14}" height="14" rx="7" fill="#2090fe" opacity="${isHere ? 1 : 0.25}"/>`
  }).join('')

const startButton =
  '<rect x="230" y="1330" width="320" height="96" rx="48" fill="#2090fe"/>' +
  lettering('开始学习', 390, 1391, { size: 38, weight: 600, anchor: 'middle' })

const swipeHint =
  '<path d="m306 1362-16 16 16 16m-26-32-16 16 16 16" fill="none" stroke="#0b6fd6" stroke-width="5" stroke-linecap="round" stroke-linejoin="round"/>' +
  lettering('左滑继续', 404, 1391, { size: 36, fill: '#0b6fd6', anchor: 'middle' })

/** Fades out before the edges, because few windows have the shape of the picture. */
const glow =
  '<radialGradient id="glow"><stop offset=".6" stop-color="#c3dfff"/><stop offset="1" stop-color="#c3dfff" stop-opacity="0"/></radialGradient>' +
  '<circle cx="390" cy="550" r="390" fill="url(#glow)"/><circle cx="390" cy="550" r="250" fill="#fff" opacity=".75"/>'

/** A slide of the guide at the first start. The last slide has a button to enter the app. */
export function guide({
  title = '',
  text = '',
  pictures = '',
  page = '1',
}: Partial<Record<string, string>>) {
  return svg(
    780,
    1688,
    glow,
    ...pictures.split(' ').map((name, index) => {
      const [x, y, size] = places[index] ?? places[0]
      return illustration(name, x, y, size)
    }),
    lettering(title, 390, 1080, { size: 60, weight: 700, fill: '#1f2637', anchor: 'middle' }),
    lettering(text, 390, 1160, { size: 36, fill: '#5a6276', anchor: 'middle' }),
    Number(page) === slides ? startButton : swipeHint,
    dots(Number(page)),
  )
}
