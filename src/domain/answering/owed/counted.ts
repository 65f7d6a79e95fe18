import { goodAnswer } from '@/request/outcome/failure'
import { withoutGaps } from '@/request/load/withoutGaps'
import { isRefusal } from '@/request/owed/refusal'
import type { SchoolAnswer } from '@/request/school/types'
import { readAnswer, totalsOf } from '../totals'
import type { AnswerCard, PaperSubmit } from '../types'

/**
 * Updates a submit with the marks of the answers that the service has. The learner may have given
 * some of them on another device, and some from this device may never have arrived.
 */
export async function counted(
  submit: PaperSubmit,
  asking: Promise<SchoolAnswer<AnswerCard>>,
): Promise<PaperSubmit> {
  // The paper may already be handed in and have no card any more. The service then refuses the
  // submit too.
  if (isRefusal(await asking)) return submit
  const groups = (await goodAnswer(asking)).data ?? []
  const questions = groups.flatMap(({ questionItems }) => withoutGaps(questionItems ?? []))
  if (questions.length === 0) return submit

  const totals = totalsOf(questions.map((question) => ({ ...question, ...readAnswer(question) })))
  const userScore = totals.examScore
  return {
    ...submit,
    userScore,
    // Some ways of finishing send the whole paper's marks here, so keep those.
    systemScore: submit.systemScore === submit.paperScore ? submit.systemScore : userScore,
    partNum: totals.calculatePartRight,
    rightNum: totals.calculateRight,
    errorNum: totals.calculateError,
  }
}
