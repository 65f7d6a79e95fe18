import { marks } from '@/domain/answering/totals'
import type {
  AnswerStateClass,
  Judged,
  QuestionInfo,
  QuestionViewState,
  Result,
} from '@/domain/answering/types'
import { $h } from '@/util/decimal'

type Key = Pick<QuestionInfo, 'correct' | 'score' | 'lessScore'>

const colours = ['', 'green', 'orange', 'red'] as const

export function colourOf(result: Result, isHidden = false): AnswerStateClass {
  const colour = colours[result] ?? ''
  return colour && isHidden ? 'blue' : colour
}

function judged(userAnswer: string, result: Result, score: number, isHidden: boolean): Judged {
  const userResult = userAnswer ? result : 0
  const userScore = userAnswer ? score : 0
  return { userAnswer, userResult, userScore, answerStateClass: colourOf(userResult, isHidden) }
}

/** Phones and word processors turn straight quotes into curly ones, in an answer or in its key. */
const withStraightQuotes = (text: string) => text.replace(/[‘’]/g, "'").replace(/[“”]/g, '"')

/** A paper may keep its keys to itself until it is handed in. */
export const isSameText = (answer: string, key?: string | null) =>
  withStraightQuotes(answer) === withStraightQuotes(String(key ?? ''))

/** Judges a single choice, or the texts of all blanks. Apart from quotes, they must match exactly. */
export const judgeExact = (answer: string, { correct, score }: Key, isHidden: boolean) =>
  isSameText(answer, correct)
    ? judged(answer, 1, marks(score), isHidden)
    : judged(answer, 3, 0, isHidden)

/**
 * The letters after a tap on one of them. It starts from those that the learner chose before, even
 * on another device. The school may have removed an option since.
 */
export function choiceAfter(
  tapped: string,
  {
    userAnswer,
    questionItemObjects,
  }: Pick<QuestionViewState, 'userAnswer' | 'questionItemObjects'>,
) {
  const before = answerParts(userAnswer)
  const isChosen = (prefix: string) => before.includes(prefix) !== (prefix === tapped)
  return (questionItemObjects ?? []).map(({ prefix }) => prefix).filter(isChosen)
}

/** Without a wrong letter, each right one earns `lessScore`, if the question has that. */
export function judgeChoices(chosen: string[], key: Key, isHidden: boolean) {
  const answer = chosen.toSorted().join(',')
  const right = answerParts(key.correct)
  const [score, lessScore] = [marks(key.score), marks(key.lessScore)]
  if (answer === right.toSorted().join(',')) return judged(answer, 1, score, isHidden)
  if (lessScore <= 0 || chosen.some((prefix) => !right.includes(prefix)))
    return judged(answer, 3, 0, isHidden)
  return judged(answer, 2, Math.min(score, $h.Mul(lessScore, chosen.length)), isHidden)
}

/**
 * The learner marks a written answer. It is never wrong, but only partly right until it gets full
 * marks.
 */
export const judgeWritten = (
  answer: string,
  ownScore: unknown,
  { score }: Key,
  isHidden: boolean,
) =>
  marks(ownScore) >= marks(score)
    ? judged(answer, 1, marks(score), isHidden)
    : judged(answer, 2, marks(ownScore), isHidden)

/** If the learner has emptied all blanks again, there is no answer. */
export const joinedBlanks = (texts: string[]) => (texts.some(Boolean) ? texts.join() : '')

/**
 * Splits an answer into the texts of its blanks. A typed comma looks like a separator, so any
 * surplus parts go into the last blank.
 */
export function blankTexts(joined: string, blanks: number) {
  const parts = answerParts(joined)
  return parts.length <= blanks
    ? parts
    : [...parts.slice(0, blanks - 1), parts.slice(blanks - 1).join()]
}

export const answerParts = (joined?: string | null) => (joined ? String(joined).split(',') : [])
