import { ground, svg } from './svg'

/** What lies around the card of a poster. */
export const posterGround = () =>
  svg(
    750,
    1190,
    ground(750, 1190, ['#37a2f5', '#2b4fd8']),
    '<circle cx="700" cy="60" r="260" fill="#fff" opacity=".14"/><circle cx="40" cy="1140" r="300" fill="#fff" opacity=".1"/>',
  )
