import { createRequire } from 'node:module'
import { ground, lettering, svg, widthOfText } from './svg'

type Asked = Partial<Record<string, string>>

const { icons }: { icons: Record<string, { body: string }> } = createRequire(import.meta.url)(
  '@iconify-json/ph/icons.json',
)

/** The cap is also the app's own mark. */
const cap = (x: number, y: number, size: number, colour: string) =>
  `<g transform="translate(${x} ${y}) scale(${size / 256})" color="${colour}">${icons['graduation-cap-fill']!.body}</g>`

/** The app's icon: the mark of the school's logo on the school's colour. */
export const appIcon = ({ colour = '#2090fe' }: Asked) =>
  svg(200, 200, ground(200, 200, [colour, colour]), cap(38, 38, 124, '#fff'))

const nameSize = 52
const widthOfLogo = (name: string) => 108 + Math.ceil(widthOfText(name) * nameSize)

/** The mark and the name of a school. The white version is for backgrounds in its theme colour. */
function signAndName(name: string, colour: string, isWhite: boolean) {
  const [tile, sign, text] = isWhite ? ['#fff', colour, '#fff'] : [colour, '#fff', colour]
  return (
    `<rect width="88" height="88" rx="24" fill="${tile}"/>${cap(16, 16, 56, sign)}` +
    lettering(name, 104, 63, { size: nameSize, weight: 700, fill: text })
  )
}

export const logo = ({ name = '', colour = '#2090fe', white }: Asked) =>
  svg(widthOfLogo(name), 88, signAndName(name, colour, Boolean(white)))

/** The white logo in the middle of a poster, at this height. */
export function logoOnPoster(name: string, colour: string, y: number, height: number) {
  const scale = height / 88
  const x = (750 - widthOfLogo(name) * scale) / 2
  return `<g transform="translate(${x} ${y}) scale(${scale})">${signAndName(name, colour, true)}</g>`
}
