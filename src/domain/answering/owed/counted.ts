import { failureOf } from '@/request/outcome/failure'
import { stillOwed } from '@/request/owed'
import type { SchoolAnswer } from '@/request/school/types'
import { $h } from '@/util/decimal'
import { within } from '@/util/within'
import { questionsOn } from '../latestAnswers'
import { readAnswer, totalsOf } from '../totals'
import type { AnswerCard, PaperSubmit } from '../types'
import { aboutAttempt, answersAmong } from './owedCalls'

const longestWait = 5000

/**
 * Updates a submit with the marks of the answers that the service has. The learner may have given
 * some of them on another device, and some from this device may never have arrived. Without the
 * card, the submit keeps the marks of this device.
 */
export async function counted(
  submit: PaperSubmit,
  asking: Promise<SchoolAnswer<AnswerCard>>,
): Promise<PaperSubmit> {
  const answer = await within(longestWait, asking).catch(() => undefined)
  // Without a sign-in, the submit would only open the login page again.
  if (answer && failureOf(answer).kind === 'signedOut') throw failureOf(answer)
  const questions = questionsOn(answer)
  if (questions.length === 0) return withoutMissing(submit)

  const totals = totalsOf(questions.map((question) => ({ ...question, ...readAnswer(question) })))
  return withMarks(submit, {
    userScore: totals.examScore,
    partNum: totals.calculatePartRight,
    rightNum: totals.calculateRight,
    errorNum: totals.calculateError,
  })
}

/** Leaves out the answers that the service does not have. */
async function withoutMissing(submit: PaperSubmit) {
  const missing = answersAmong(await stillOwed(aboutAttempt(submit.answerId)))
  const totals = totalsOf(missing.map(readAnswer))
  return withMarks(submit, {
    userScore: $h.Sub(submit.userScore, totals.examScore),
    partNum: submit.partNum - totals.calculatePartRight,
    rightNum: submit.rightNum - totals.calculateRight,
    errorNum: submit.errorNum - totals.calculateError,
  })
}

type Marks = Pick<PaperSubmit, 'userScore' | 'partNum' | 'rightNum' | 'errorNum'>

const withMarks = (submit: PaperSubmit, marks: Marks): PaperSubmit => ({
  ...submit,
  ...marks,
  // Some ways of finishing send the whole paper's marks here, so keep those.
  systemScore: submit.systemScore === submit.paperScore ? submit.systemScore : marks.userScore,
})
