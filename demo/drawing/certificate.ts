/*
 * Draws a portrait certificate as one SVG string: a double gold frame, the holder's name, the sum
 * of class hours and a row for each course. `centred` sets its texts around x = 375, half of the
 * width.
 */
import { illustration } from './illustrations'
import { lettering, svg } from './svg'

interface Certified {
  name: string
  year: string
  credits: { courseName: string; classHours: number }[]
}

const gold = '#b8893b'
const ink = '#3b3222'

const centred = (text: string, y: number, size: number, fill = ink, weight = 400) =>
  lettering(text, 375, y, { size, fill, weight, anchor: 'middle' })

export function certificate({ name, year, credits }: Certified) {
  // An empty list gives 0 hours and no rows. The rows start at y = 590 in steps of 48, so six fit:
  // the sixth is at 830, above the line at 880.
  const hours = credits.reduce((sum, { classHours }) => sum + classHours, 0)
  return svg(
    750,
    1050,
    `<rect width="750" height="1050" fill="#fffaf0"/><g fill="none" stroke="${gold}"><rect x="28" y="28" width="694" height="994" stroke-width="6"/><rect x="44" y="44" width="662" height="962"/></g>`,
    illustration('graduation-cap', 315, 100, 120),
    centred('继续教育学时证书', 300, 56, gold, 700),
    centred(name, 420, 44, ink, 700),
    centred(`已完成 ${year} 年度继续教育，共计 ${hours} 学时。`, 490, 28),
    ...credits.map(({ courseName, classHours }, place) =>
      centred(`${courseName} · ${classHours} 学时`, 590 + place * 48, 24, '#7a6c50'),
    ),
    centred('特发此证', 880, 30),
    centred(`${year} 年度`, 930, 24, gold),
  )
}
