import type { Surface } from './surface'

interface Lettering {
  size: number
  color: string
  weight?: number
  align?: CanvasTextAlign
  /** Breaks the text at this width, into at most `lines`. */
  width?: number
  lines?: number
}

/** A canvas does not wait for a font, and money's sign has one of its own. */
export const loadMoneySign = () => document.fonts.load("1px 'Yuan Sign'", '￥').catch(() => {})

/** Writes with `y` as the baseline of the first line, and says how wide that line is. */
export function drawText(surface: Surface, text: string, x: number, y: number, look: Lettering) {
  const { size, color, weight = 400, align = 'left', width = Infinity, lines = 1 } = look
  surface.font = `${weight} ${size}px 'Yuan Sign', ${getComputedStyle(document.body).fontFamily}`
  surface.fillStyle = color
  surface.textAlign = align
  const widthOf = (line: string) => surface.measureText(line).width
  const broken = breakLines(text, lines, (line) => widthOf(line) <= width)
  broken.forEach((line, place) => surface.fillText(line, x, y + place * size * 1.4))
  return widthOf(broken[0]!)
}

/** What the last line has no room for ends in an ellipsis. */
export function breakLines(text: string, most: number, fits: (line: string) => boolean) {
  const lines: string[][] = [[]]
  for (const character of text) {
    const line = lines.at(-1)!
    if (fits(line.join('') + character)) line.push(character)
    else if (lines.length < most) lines.push([character])
    else {
      while (line.length && !fits(`${line.join('')}…`)) line.pop()
      line.push('…')
      break
    }
  }
  return lines.map((line) => line.join(''))
}
