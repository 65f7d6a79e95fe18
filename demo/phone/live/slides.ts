/*
 * Draws the sample slides as SVG pictures. One step number decides everything: which slide it is,
 * and how many of its points are underlined. The same step therefore gives the same picture, and
 * callers need to keep only that number.
 */
import { ground, lettering, svg } from '../../drawing/svg'

const slides = [
  ['本讲的三个高频考点', '先看适用条件，再下结论', '关键数字成组记忆', '例外情形单独整理'],
  ['容易混淆的地方', '“应当”与“可以”不同', '上限和下限别记反', '留意题干里的否定词'],
  ['真题的答题步骤', '圈出题干中的关键词', '对应到教材的条文', '按得分点分条作答'],
] as const

export const slideSize = { width: 750, height: 422 }
/** A slide starts clean, and then gets a stroke under each of its points. */
export const stepsOfSlide = 4

const chalk = '#ffd166'
/**
 * Baselines of the points: 204, 252 and 300.
 */
const lineAt = (place: number) => 204 + place * 48

const point = (text: string, place: number) =>
  `<circle cx="40" cy="${lineAt(place) - 9}" r="5" fill="${chalk}"/>` +
  lettering(text, 58, lineAt(place), { size: 26 })

/**
 * Two curves of 13 units per character make 26, the font size, so the line fits full-width
 * characters. A text of 11 characters gets 286 units.
 */
const stroke = (text: string, place: number) =>
  `<path d="M56 ${lineAt(place) + 11}q${text.length * 7} -6 ${text.length * 13} 0t${text.length * 13} -2" fill="none" stroke="${chalk}" stroke-width="3" stroke-linecap="round"/>`

/**
 * SVG measures y downwards, so each bar starts at 312 minus its height and all stand on one line.
 */
const chart = [46, 70, 58, 104]
  .map(
    (height, place) =>
      `<rect x="${536 + place * 48}" y="${312 - height}" width="32" height="${height}" rx="5" fill="${place === 3 ? chalk : '#ffffff55'}"/>`,
  )
  .join('')

export function boardPicture(step: number) {
  // Step 5 is the second slide with one stroke. Step 12 starts again with the first slide.
  const [title, ...points] = slides[Math.floor(step / stepsOfSlide) % slides.length]!
  const { width, height } = slideSize
  const drawn = svg(
    width,
    height,
    ground(width, height, ['#12305c', '#1b6ea6']),
    lettering(title, 32, 140, { size: 36, weight: 700 }),
    ...points.map(point),
    ...points.slice(0, step % stepsOfSlide).map(stroke),
    chart,
  )
  // Without the encoding, the `#` of a colour would end the address early.
  return `data:image/svg+xml,${encodeURIComponent(drawn)}`
}
