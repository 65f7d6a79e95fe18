import { $h } from '@/util/decimal'
import type { AnswerLog, PaperSubmit } from '../types'

/** What a paper comes to when the service does not have these answers. */
export const withoutAnswers = (submit: PaperSubmit, missing: AnswerLog[]) =>
  missing.reduce((rest, { result, answerScore }) => {
    const userScore = $h.Sub(rest.userScore, answerScore)
    return {
      ...rest,
      userScore,
      // Some endings report here what the whole paper is worth.
      systemScore: rest.systemScore === rest.paperScore ? rest.systemScore : userScore,
      rightNum: rest.rightNum - Number(result === 1),
      partNum: rest.partNum - Number(result === 2),
      errorNum: rest.errorNum - Number(result === 3),
    }
  }, submit)
