import type { OwedCall } from '@/request/owed'
import type { Id } from '@/store/types'
import { addAnswerLogPath, paperSubmitPath } from '../api'
import type { AnswerLog, PaperSubmit } from '../types'

export const aboutAttempts = 'attempt'
/** A submit is about the whole attempt, and so waits for the answers. */
export const aboutAttempt = (answerId: Id) => `${aboutAttempts}/${encodeURIComponent(answerId)}`

export const owedAnswer = (data: AnswerLog): OwedCall => ({
  path: addAnswerLogPath,
  data,
  about: `${aboutAttempt(data.answerId)}/${data.questionId}`,
})

export const owedSubmit = (data: PaperSubmit): OwedCall => ({
  path: paperSubmitPath,
  data,
  about: aboutAttempt(data.answerId),
})

export const answersAmong = (calls: OwedCall[]) =>
  calls.filter(({ path }) => path === addAnswerLogPath).map(({ data }) => data as AnswerLog)

export const hasFinish = (calls: OwedCall[]) =>
  calls.some(({ path, data }) => path === paperSubmitPath && (data as PaperSubmit).isEnd)
