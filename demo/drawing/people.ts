/*
 * Draws square portraits of learners and teachers as SVG strings. One seed picks both the figure
 * and the background, so the same seed gives the same portrait each time.
 */
import { illustration } from './illustrations'
import { ground, svg } from './svg'

type Asked = Partial<Record<string, string>>

const grounds = [
  ['#dcebff', '#c4dcff'],
  ['#ffe9d6', '#ffd9b8'],
  ['#e9e2ff', '#d8ccff'],
  ['#d9f5ea', '#bdeedb'],
] as const
const learners = ['woman-student', 'man-student', 'student', 'woman-artist', 'woman', 'man']
const teachers = [
  'woman-teacher',
  'man-teacher',
  'woman-scientist',
  'man-health-worker',
  'man-firefighter',
  'woman-health-worker',
]

/**
 * With four grounds and six figures, the pairs repeat after 12 seeds. Seed 7 gives ground 3 and
 * figure 1.
 */
const portrait = (name: string, seed: number) =>
  svg(200, 200, ground(200, 200, grounds[seed % grounds.length]!), illustration(name, 24, 30, 152))

/**
 * The seed must be a whole number from 0 up, because a negative or missing one finds no entry.
 */
const chosen = (names: string[], seed: number) => names[seed % names.length]!

export const avatar = ({ seed }: Asked) => portrait(chosen(learners, Number(seed)), Number(seed))
export const teacher = ({ seed }: Asked) => portrait(chosen(teachers, Number(seed)), Number(seed))

export const defaultAvatar = () => portrait('bust-in-silhouette', 0)

/** A single illustration without a background. */
export const symbol = ({ name = '' }: Asked) => svg(64, 64, illustration(name, 0, 0, 64))
