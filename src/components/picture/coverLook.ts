/*
 * Picks two colours and an illustration for a course cover from its title alone, so nothing has to
 * be stored.
 */
import IconBell from '~icons/fluent-emoji-flat/bell'
import IconBook from '~icons/fluent-emoji-flat/open-book'
import IconBooks from '~icons/fluent-emoji-flat/books'
import IconBulb from '~icons/fluent-emoji-flat/light-bulb'
import IconClipboard from '~icons/fluent-emoji-flat/clipboard'
import IconHat from '~icons/fluent-emoji-flat/graduation-cap'
import IconMicroscope from '~icons/fluent-emoji-flat/microscope'
import IconPencil from '~icons/fluent-emoji-flat/pencil'
import IconRocket from '~icons/fluent-emoji-flat/rocket'
import IconTrophy from '~icons/fluent-emoji-flat/trophy'
import { steadyChoice } from '@/util/steadyChoice'

type Colours = [from: string, to: string]

/**
 * The type asks for at least one pair, so an empty list does not compile.
 */
const colours: [Colours, ...Colours[]] = [
  ['#2388dc', '#1f35cc'],
  ['#7c3fee', '#b01ccb'],
  ['#e0532f', '#c47a08'],
  ['#d96f14', '#a88600'],
  ['#0b9484', '#0b6fb0'],
  ['#e0457b', '#8c2fd0'],
]

/**
 * Covers depend on what these lists hold, so a change here or in the colours can give known
 * courses another look.
 */
const illustrations = [
  IconBooks,
  IconRocket,
  IconBell,
  IconBulb,
  IconTrophy,
  IconHat,
  IconBook,
  IconClipboard,
  IconPencil,
  IconMicroscope,
] as const

/** The same title always gets the same cover, so that learners recognise their course. */
export function coverLook(title: string) {
  // The full stop makes the second choice rest on a different text, so that the illustration need
  // not follow from the colours.
  const [from, to] = steadyChoice(colours, title)
  return { from, to, illustration: steadyChoice(illustrations, `${title}.`) }
}
