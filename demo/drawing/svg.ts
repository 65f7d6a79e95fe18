const font = `font-family="'PingFang SC','Noto Sans SC','Noto Sans CJK SC',system-ui,sans-serif"`

const entities: Record<string, string> = { '&': '&amp;', '<': '&lt;', '>': '&gt;', '"': '&quot;' }
const escaped = (text: string) => text.replace(/[&<>"]/g, (character) => entities[character]!)

export const svg = (width: number, height: number, ...parts: string[]) =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${width} ${height}" width="${width}" height="${height}">${parts.join('')}</svg>`

interface Lettering {
  size: number
  weight?: number
  fill?: string
  anchor?: 'start' | 'middle'
  opacity?: number
}

export const lettering = (text: string, x: number, y: number, look: Lettering) =>
  `<text x="${x}" y="${y}" ${font} font-size="${look.size}" font-weight="${look.weight ?? 400}" fill="${look.fill ?? '#fff'}" text-anchor="${look.anchor ?? 'start'}" opacity="${look.opacity ?? 1}">${escaped(text)}</text>`

/** A background with a gradient from one colour to the other. */
export const ground = (width: number, height: number, [from, to]: readonly [string, string]) =>
  `<defs><linearGradient id="ground" x1="0" y1="0" x2="1" y2="1"><stop stop-color="${from}"/><stop offset="1" stop-color="${to}"/></linearGradient></defs><rect width="${width}" height="${height}" fill="url(#ground)"/>`

/** Latin letters and digits take about half the width of a Chinese character. */
const widthOf = (character: string) => (character.charCodeAt(0) < 256 ? 0.56 : 1)

/** The width of a text, measured in Chinese characters. */
export const widthOfText = (text: string) =>
  Array.from(text, widthOf).reduce((total, width) => total + width, 0)

/**
 * Breaks a text into lines of similar length, with at most `room` characters each. An ellipsis
 * replaces what does not fit.
 */
export function lines(text: string, room: number, count: number) {
  const width = widthOfText(text)
  const needed = Math.min(count, Math.ceil(width / room))
  const even = Math.min(room, Math.ceil(width / needed))
  const broken = ['']
  let used = 0
  for (const character of text) {
    used += widthOf(character)
    if (used > even) {
      if (broken.length === count)
        return [...broken.slice(0, -1), `${broken.at(-1)!.slice(0, -1)}…`]
      broken.push('')
      used = widthOf(character)
    }
    broken[broken.length - 1] += character
  }
  return broken
}

const palette = [
  ['#37a2f5', '#2b4fd8'],
  ['#8b5cf6', '#b61fc9'],
  ['#f0713a', '#d8921f'],
  ['#22b8a0', '#1f7fc4'],
  ['#e8912f', '#d3b425'],
  ['#f0566a', '#c8318f'],
  ['#35b566', '#1f8f8a'],
] as const

/** A text always gets the same colours. */
export function coloursOf(text: string) {
  const sum = Array.from(text).reduce((total, character) => total + character.codePointAt(0)!, 0)
  return palette[sum % palette.length]!
}
