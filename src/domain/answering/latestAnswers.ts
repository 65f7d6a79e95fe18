import { recentList } from '@/platform/storage/recentList'
import { withoutGaps } from '@/request/load/withoutGaps'
import { isGood } from '@/request/outcome/failure'
import type { memberCall } from '@/request/school/calls'
import type { SchoolAnswer } from '@/request/school/types'
import type { Id } from '@/store/types'
import { ageOf } from '@/util/ageOf'
import type { AnswerCard, AnswerLog } from './types'

type CardCall = ReturnType<typeof memberCall<AnswerCard>>

/**
 * The service may read a card from a copy of its data, which is a second or so behind. Nobody
 * changes an answer on another device that quickly. In milliseconds.
 */
const longestLag = 5000
/** A busy service may take minutes to list an answer at all. */
const longestGap = 600_000

const latestAnswers = recentList<{ log: AnswerLog }>('latestAnswers', longestGap)

/** Call this when the service has accepted an answer. */
export function keepLatest(log: AnswerLog) {
  const { answerId, questionId } = log
  latestAnswers.drop((one) => one.log.answerId == answerId && one.log.questionId == questionId)
  latestAnswers.add({ log })
}

/** For a new attempt, because the service may use an id a second time. */
export const forgetLatest = (answerId: Id) =>
  latestAnswers.drop(({ log }) => log.answerId == answerId)

/** The questions of a card. There are none if the service did not send it. */
export const questionsOn = (answer?: SchoolAnswer<AnswerCard>) =>
  ((isGood(answer) && answer?.data) || []).flatMap(({ questionItems }) =>
    withoutGaps(questionItems ?? []),
  )

/**
 * Adds the answers to a card that the service has accepted but does not list yet. Where it lists
 * another one, that may be newer and come from another device.
 */
export const withLatest =
  (call: CardCall): CardCall =>
  async (asked, flags) => {
    const latest = latestAnswers.recent().filter(({ log }) => log.answerId == asked.answerId)
    const newest = latest.filter(({ at }) => ageOf(at) < longestLag)
    const answer = await call(asked, flags)
    const questions = questionsOn(answer)
    for (const one of latest) {
      const { questionId, answerContent, result, answerScore } = one.log
      const question = questions.find(({ id }) => id == questionId)
      if (question && (!question.answerContent || newest.includes(one)))
        Object.assign(question, { answerContent, result, answerScore })
    }
    return answer
  }
