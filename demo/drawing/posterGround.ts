import { logoOnPoster } from './marks'
import { ground, lettering, svg } from './svg'

const bubble = (x: number, y: number, radius: number, opacity: number) =>
  `<circle cx="${x}" cy="${y}" r="${radius}" fill="#fff" opacity="${opacity}"/>`

/** The background around the card of a poster. A tall card covers both lines of text. */
export const posterGround = () =>
  svg(
    750,
    1190,
    ground(750, 1190, ['#37a2f5', '#2b4fd8']),
    bubble(700, 60, 260, 0.14),
    bubble(40, 1140, 300, 0.1),
    lettering('这门好课，一起来学', 375, 114, { size: 50, weight: 700, anchor: 'middle' }),
    logoOnPoster('Veldan教育', '#2b66e0', 1068, 50),
  )

/** Goes over a page's head in the theme's colour. */
export const confetti = () =>
  svg(
    750,
    400,
    bubble(660, 210, 170, 0.12),
    bubble(60, 330, 130, 0.1),
    bubble(430, 70, 22, 0.2),
    bubble(500, 130, 10, 0.3),
  )

/** A gradient for each of the shop's five themes. */
const bargains = [
  ['#ff3a3a', '#ff8a3d'],
  ['#f96725', '#ffae34'],
  ['#12b886', '#1f8fa8'],
  ['#0066ff', '#6a4cf0'],
  ['#f0567c', '#ff9a6b'],
] as const

export const bargainGrounds = bargains.map(
  (colours) => () =>
    svg(597, 850, ground(597, 850, colours), bubble(560, 40, 200, 0.14), bubble(30, 820, 220, 0.1)),
)

const red = '#fc4141'

/** Has room for each line of a group's poster, a currency sign and a label for the group's size. */
export const groupGround = () =>
  svg(
    750,
    1190,
    ground(750, 1190, ['#fff1e6', '#ffe0d2']),
    '<circle cx="690" cy="330" r="210" fill="#ffb48a" opacity=".28"/><circle cx="30" cy="600" r="190" fill="#ff8f7a" opacity=".18"/>',
    `<path d="M0 790Q375 900 750 790V1190H0Z" fill="${red}"/>`,
    '<rect x="60" y="130" width="630" height="180" rx="28" fill="#fff"/>',
    `<circle cx="112" cy="186" r="26" fill="${red}"/>`,
    lettering('￥', 112, 198, { size: 34, weight: 700, anchor: 'middle' }),
    `<rect x="463" y="158" width="150" height="58" rx="29" fill="${red}"/>`,
    '<rect x="130" y="330" width="490" height="490" rx="28" fill="#fff"/>',
    lettering('就差你了，一起来拼', 375, 902, { size: 38, weight: 700, anchor: 'middle' }),
    '<rect x="286" y="936" width="168" height="168" rx="16" fill="#fff"/>',
    lettering('长按识别二维码 参与拼团', 375, 1150, { size: 24, anchor: 'middle', opacity: 0.9 }),
  )
