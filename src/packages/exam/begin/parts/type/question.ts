import type { AnswerChange, Judged, QuestionViewState } from '@/domain/answering/types'

export interface QuestionProps {
  state: QuestionViewState
}

export interface QuestionEvents {
  change: [answer: AnswerChange]
  /** The present answer while the learner is still in its field. */
  typing: [answer: AnswerChange]
}

export const changeOf = (question: QuestionViewState, answer: Judged): AnswerChange => ({
  question,
  ...answer,
})

export const showsAnalysis = ({ isExam, isMemory, lookAnswer }: QuestionViewState) =>
  !isExam && (isMemory || lookAnswer)
