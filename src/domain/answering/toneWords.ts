import type { AnswerStateClass } from './types'

/** What the colours on an answer card mean, for learners who do not see them. */
export const toneWords: Record<AnswerStateClass, string> = {
  '': '未做',
  blue: '已做',
  green: '做对',
  orange: '部分做对',
  red: '做错',
}
