import type { OwedCall, StillOwed } from '@/request/owed'
import type { Id } from '@/store/types'
import { addAnswerLogPath, delErrorPath, paperSubmitPath } from '../api'
import type { AnswerLog, PaperSubmit } from '../types'

export const aboutAttempts = 'attempt'
/** A submit concerns the whole attempt, so it waits for the pending answers. */
export const aboutAttempt = (answerId: Id) => `${aboutAttempts}/${encodeURIComponent(answerId)}`

export const owedAnswer = (data: AnswerLog, number: number): OwedCall => ({
  path: addAnswerLogPath,
  data,
  name: `第${number}题`,
  about: `${aboutAttempt(data.answerId)}/${data.questionId}`,
})

export const owedSubmit = (data: PaperSubmit): OwedCall => ({
  path: paperSubmitPath,
  data,
  about: aboutAttempt(data.answerId),
})

export const aboutErrorBook = 'errorBook'

/** Removes a question from the error book after a right answer. */
export const owedRemoval = (userId: Id, questionId: Id): OwedCall => ({
  path: delErrorPath,
  data: { userId, questionId },
  about: `${aboutErrorBook}/${questionId}`,
})

/** The answers that the service may still accept. It has already refused the others. */
export const answersAmong = (calls: StillOwed[]) =>
  calls
    .filter(({ path, refusedAt }) => path === addAnswerLogPath && !refusedAt)
    .map(({ data }) => data as AnswerLog)

export const hasFinish = (calls: StillOwed[]) =>
  calls.some(({ path, data }) => path === paperSubmitPath && (data as PaperSubmit).isEnd)
