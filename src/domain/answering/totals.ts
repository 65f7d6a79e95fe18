/*
 * Turns stored answers into numbers and adds them up for a submit. `readAnswer` comes first,
 * because `totalsOf` compares results strictly and the service may send them as texts.
 */
import { $h } from '@/util/decimal'
import type { Judged, ListedQuestion, Result } from './types'

export type StoredAnswer = Pick<ListedQuestion, 'result' | 'answerScore' | 'answerContent'>
type Answered = Pick<ListedQuestion, 'score'> & Omit<Judged, 'answerStateClass'>

/** The service sends marks as numbers or texts. Anything else counts as 0. */
export const marks = (value: unknown) => (Number.isFinite(Number(value)) ? Number(value) : 0)

/** Reads an answer in the form in which the service stores it. */
export const readAnswer = ({ result, answerScore, answerContent }: StoredAnswer) => ({
  userResult: marks(result) as Result,
  userScore: marks(answerScore),
  userAnswer: answerContent ?? '',
})

/**
 * Adds through `$h`, because plain floating point makes 0.1 + 0.2 slightly more than 0.3.
 */
const sum = (values: number[]) => values.reduce((total, value) => $h.Add(total, value), 0)

/**
 * An item without an answer still adds its `score` to `totalScore`. An empty list gives zeros, so
 * `withoutMissing` then subtracts nothing.
 */
export function totalsOf(items: Answered[]) {
  const answered = items.filter(({ userAnswer }) => userAnswer)
  return {
    examScore: sum(items.map(({ userScore }) => userScore)),
    totalScore: sum(items.map(({ score }) => marks(score))),
    finishQuestionTotal: answered.length,
    calculateRight: answered.filter(({ userResult }) => userResult === 1).length,
    calculatePartRight: items.filter(({ userResult }) => userResult === 2).length,
    calculateError: answered.filter(({ userResult }) => userResult === 3).length,
  }
}
