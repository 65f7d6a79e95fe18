import type { Surface } from './surface'

interface Lettering {
  size: number
  color: string
  weight?: number
  /** Uses the font for figures, as prices do. */
  figures?: boolean
  align?: CanvasTextAlign
  /** Wraps the text at this width, into at most `lines`. */
  width?: number
  lines?: number
}

/** A canvas does not wait for the fonts of figures and of the currency sign. */
export const loadFigures = () =>
  document.fonts.load("600 1px 'Yuan Sign', 'Plain Yuan Sign', Barlow", '￥0').catch(() => {})

function takeFont(surface: Surface, { size, weight = 400, figures }: Lettering) {
  const style = getComputedStyle(document.body)
  const family = figures ? style.getPropertyValue('--font-figures') : style.fontFamily
  surface.font = `${weight} ${size}px ${family}`
}

/** A text in the lines that it takes. */
export function linesOf(surface: Surface, text: string, look: Lettering) {
  const { width = Infinity, lines = 1 } = look
  takeFont(surface, look)
  return breakLines(text, lines, (line) => surface.measureText(line).width <= width)
}

/** The same look, but so much smaller that none of the texts is wider than this. */
export function lookWithin(surface: Surface, width: number, texts: string[], look: Lettering) {
  takeFont(surface, look)
  const widest = Math.max(...texts.map((text) => surface.measureText(text).width))
  return { ...look, size: look.size * Math.min(1, width / widest) }
}

/** Draws a text with `y` as the baseline of its first line, and returns the width of that line. */
export function drawText(surface: Surface, text: string, x: number, y: number, look: Lettering) {
  const broken = linesOf(surface, text, look)
  surface.fillStyle = look.color
  surface.textAlign = look.align ?? 'left'
  broken.forEach((line, place) => surface.fillText(line, x, y + place * look.size * 1.4))
  return surface.measureText(broken[0]!).width
}

/** If the text is too long, the last line ends in an ellipsis. */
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
