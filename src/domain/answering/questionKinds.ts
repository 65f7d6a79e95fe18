/** How the learner answers: one option, several, words in the blanks, or a text of their own. */
export type AnswerInput = 'radio' | 'checkbox' | 'blanks' | 'text'

interface QuestionKind {
  name: string
  /** The app cannot show a kind without one. */
  input?: AnswerInput
}

export const multipleChoice = 2

/** All kinds of questions by their `questionType`. */
export const questionKinds: Record<number, QuestionKind> = {
  1: { name: '单选题', input: 'radio' },
  [multipleChoice]: { name: '多选题', input: 'checkbox' },
  3: { name: '判断题', input: 'radio' },
  4: { name: '填空题', input: 'blanks' },
  5: { name: '简答题', input: 'text' },
  6: { name: '共享题干题' },
  7: { name: '共享答案题', input: 'checkbox' },
  8: { name: '不定向选择题' },
}

export const inputOf = (question?: { questionType: number }) =>
  question && questionKinds[question.questionType]?.input
