import { getStorage, setStorage } from '@/platform/storage'
import { withoutGaps } from '@/request/load/withoutGaps'
import { isGood } from '@/request/outcome/failure'
import type { memberCall } from '@/request/school/calls'
import type { SchoolAnswer } from '@/request/school/types'
import type { AnswerCard, AnswerLog } from './types'

type CardCall = ReturnType<typeof memberCall<AnswerCard>>

/**
 * The service may read a card from a copy of its data, which is a second or so behind. Nobody
 * changes an answer on another device that quickly. In milliseconds.
 */
const longestLag = 5000

const key = 'latestAnswers'
const latestAnswers = () =>
  (getStorage<{ log: AnswerLog; at: number }[]>(key) || []).filter(
    ({ at }) => Math.abs(Date.now() - at) < longestLag,
  )

/** Call this when the service has accepted an answer. */
export const keepLatest = (log: AnswerLog) =>
  setStorage(key, [...latestAnswers(), { log, at: Date.now() }])

/** The questions of a card. There are none if the service did not send it. */
export const questionsOn = (answer?: SchoolAnswer<AnswerCard>) =>
  ((isGood(answer) && answer?.data) || []).flatMap(({ questionItems }) =>
    withoutGaps(questionItems ?? []),
  )

/** Adds the answers to a card that the service accepted just before it was asked for the card. */
export const withLatest =
  (call: CardCall): CardCall =>
  async (asked, flags) => {
    const latest = latestAnswers().filter(({ log }) => log.answerId == asked.answerId)
    const answer = await call(asked, flags)
    const questions = questionsOn(answer)
    for (const { log } of latest) {
      const { questionId, answerContent, result, answerScore } = log
      const question = questions.find(({ id }) => id == questionId)
      if (question) Object.assign(question, { answerContent, result, answerScore })
    }
    return answer
  }
