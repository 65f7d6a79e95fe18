import { markRaw, shallowReactive } from 'vue'
import { readAnswer, type StoredAnswer } from '@/domain/answering/totals'
import type { AnswerCard, AnswerCardItem, AnswerLog, Judged } from '@/domain/answering/types'
import { withoutGaps } from '@/request/load/withoutGaps'
import { colourOf } from '../type/judge'
import type { Opening } from '../attempt/opening'
import { shuffledCases } from './shuffled'

/**
 * Both lists hold the same items. Only the items are reactive, so that an answer updates one of
 * them and not a thousand.
 */
interface Card {
  cardArr: AnswerCard<AnswerCardItem>
  questionList: AnswerCardItem[]
}

export const emptyCard = (): Card => markRaw({ cardArr: [], questionList: [] })

/** Numbers and colours the questions. Answers that are still `owed` count like the others. */
export function prepareCard(
  groups: AnswerCard,
  opening: Opening,
  { owed = [] as AnswerLog[], shuffles = false } = {},
): Card {
  const newer = new Map(owed.map((log) => [String(log.questionId), log]))
  const card = emptyCard()
  for (const { name, questionItems } of groups) {
    const listed = withoutGaps(questionItems ?? [])
    const items = (shuffles ? shuffledCases(listed, `${opening.answerId}/${name}`) : listed).map(
      (question) => {
        const number = card.questionList.length + 1
        const answered = answerOf(newer.get(String(question.id)) ?? question, opening)
        const item = shallowReactive({
          ...question,
          ...answered,
          number,
          typeName: name,
          lookAnswer: false,
          timesRenewed: 0,
        })
        card.questionList.push(item)
        return item
      },
    )
    card.cardArr.push({ name, questionItems: items })
  }
  return card
}

/** An answer that the service has or will get, in the form that the card shows. */
export function answerOf(stored: StoredAnswer, { card, isReview, isExam }: Opening): Judged {
  // The learner answers errors and favourites again, so ignore the old answers that come with them.
  const answer = readAnswer(card === 'own' && !isReview ? {} : stored)
  return { ...answer, answerStateClass: colourOf(answer.userResult, isExam) }
}

export const isSameAnswer = (one: Judged, other: Judged) =>
  one.userAnswer === other.userAnswer &&
  one.userResult === other.userResult &&
  one.userScore === other.userScore

/** The position of the requested question, or else where the learner left off. */
export function firstPosition({ questionList }: Card, { card, option, isAttempt }: Opening) {
  if (option.questionId && card === 'own')
    return Math.max(
      0,
      questionList.findIndex(({ id }) => id == option.questionId),
    )
  if (!isAttempt || option.questionId) return 0
  return Math.max(
    0,
    questionList.findLastIndex(({ userResult }) => userResult),
  )
}
