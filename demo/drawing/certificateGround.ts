/*
 * Draws an empty 750 by 588 frame as an SVG string. The attribute for stretching goes in by
 * replacing the start of the root tag, as `svg` takes no attributes.
 */
import { ground, svg } from './svg'

/**
 * The dotted line lies 10 further in than the plain one: 38 gives 48, and 712 gives 702.
 */
const border = (x: number) =>
  `<path d="M${x} 0V588" stroke="#c9a45c" stroke-width="2"/><path d="M${x + (x < 375 ? 10 : -10)} 0V588" stroke="#c9a45c" stroke-width="4" stroke-dasharray="2 8"/>`

/** A closed frame. The app may stretch it, so its sides are plain lines. */
export const certificateGround = () =>
  svg(
    750,
    588,
    ground(750, 588, ['#fffdf7', '#fbf1dc']),
    '<rect width="26" height="588" fill="#2b3f8f"/><rect x="724" width="26" height="588" fill="#2b3f8f"/>',
    border(38),
    border(712),
    '<rect width="750" height="26" fill="#2b3f8f"/><path d="M38 38H712" stroke="#c9a45c" stroke-width="2"/>',
    '<rect y="562" width="750" height="26" fill="#2b3f8f"/><path d="M38 552H712" stroke="#c9a45c" stroke-width="2"/>',
  ).replace('<svg ', '<svg preserveAspectRatio="none" ')
