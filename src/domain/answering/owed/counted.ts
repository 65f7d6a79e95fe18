import { goodAnswer } from '@/request/outcome/failure'
import { withoutGaps } from '@/request/load/withoutGaps'
import { isRefusal } from '@/request/owed/refusal'
import type { SchoolAnswer } from '@/request/school/types'
import { readAnswer, totalsOf } from '../totals'
import type { AnswerCard, PaperSubmit } from '../types'

/**
 * The submit with the marks of the answers that the service has. Some may have been given on another
 * device, and some that were given on this one may never have been taken.
 */
export async function counted(
  submit: PaperSubmit,
  asking: Promise<SchoolAnswer<AnswerCard>>,
): Promise<PaperSubmit> {
  // A paper that is in already may have no card any more. Its submit is then refused as well.
  if (isRefusal(await asking)) return submit
  const groups = (await goodAnswer(asking)).data ?? []
  const questions = groups.flatMap(({ questionItems }) => withoutGaps(questionItems ?? []))
  if (questions.length === 0) return submit

  const totals = totalsOf(questions.map((question) => ({ ...question, ...readAnswer(question) })))
  const userScore = totals.examScore
  return {
    ...submit,
    userScore,
    // Some endings report here what the whole paper is worth.
    systemScore: submit.systemScore === submit.paperScore ? submit.systemScore : userScore,
    partNum: totals.calculatePartRight,
    rightNum: totals.calculateRight,
    errorNum: totals.calculateError,
  }
}
