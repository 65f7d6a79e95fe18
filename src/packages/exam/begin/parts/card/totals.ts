/*
 * Adds up the points of a card and counts its questions by result: 1 is right, 2 partly right and
 * 3 wrong.
 */
import type { AnswerCardItem } from '@/domain/answering/types'
import { $h } from '@/util/decimal'
import { marks } from '../type/judge'

const sum = (values: number[]) => values.reduce((total, value) => $h.Add(total, value), 0)

export function totalsOf(items: AnswerCardItem[]) {
  // A question with an empty answer counts as unfinished, so even with a result of 3 it is not an
  // error.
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
