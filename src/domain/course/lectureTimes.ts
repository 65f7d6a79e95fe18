import { readMoment } from '@/util/dates'
import type { Lecture } from './types'

const hour = 3600 * 1000
/** For a lecture whose length is unknown. */
const longest = 12

/** When a lecture begins and ends. One without a date never begins. */
export function lectureTimes({ classdate, classhour }: Pick<Lecture, 'classdate' | 'classhour'>) {
  const start = readMoment(classdate)?.getTime() ?? Infinity
  return { start, end: start + (Number(classhour) || longest) * hour }
}
