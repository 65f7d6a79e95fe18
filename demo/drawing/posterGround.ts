import { ground, svg } from './svg'

/** What lies around the card of a poster. */
export const posterGround = () =>
  svg(
    750,
    1190,
    ground(750, 1190, ['#37a2f5', '#2b4fd8']),
    '<circle cx="700" cy="60" r="260" fill="#fff" opacity=".14"/><circle cx="40" cy="1140" r="300" fill="#fff" opacity=".1"/>',
  )

const bubble = (x: number, y: number, radius: number, opacity: number) =>
  `<circle cx="${x}" cy="${y}" r="${radius}" fill="#fff" opacity="${opacity}"/>`

/** Lies over a head in the theme's colour. */
export const confetti = () =>
  svg(
    750,
    400,
    bubble(660, 210, 170, 0.12),
    bubble(60, 330, 130, 0.1),
    bubble(430, 70, 22, 0.2),
    bubble(500, 130, 10, 0.3),
  )

export const bargainGround = (colour: string) =>
  svg(
    597,
    850,
    ground(597, 850, [colour, '#ff9a3d']),
    bubble(560, 40, 200, 0.14),
    bubble(30, 820, 220, 0.1),
  )

/** Has a place for each line of a group's poster: the size of the group stands on the red label. */
export const groupGround = () =>
  svg(
    750,
    1190,
    ground(750, 1190, ['#fff4ec', '#ffd9cf']),
    '<rect x="60" y="130" width="630" height="180" rx="28" fill="#fff"/>',
    '<rect x="463" y="158" width="150" height="58" rx="29" fill="#fc4141"/>',
    '<rect x="130" y="330" width="490" height="490" rx="28" fill="#fff"/>',
    '<text x="375" y="895" font-size="34" font-weight="700" fill="#fc4141" text-anchor="middle">就差你了，一起来拼</text>',
    '<rect x="286" y="936" width="168" height="168" rx="16" fill="#fff"/>',
    '<text x="370" y="1150" font-size="24" fill="#8a6a62" text-anchor="middle">长按识别二维码 参与拼团</text>',
  )
