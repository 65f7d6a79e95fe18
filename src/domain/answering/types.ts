import type { Id } from '@/store/types'

/** 0 not answered, 1 right, 2 partly right, 3 wrong. */
export type Result = 0 | 1 | 2 | 3

/** Right, partly right, wrong. "blue" is an answer whose verdict is hidden. */
export type AnswerStateClass = 'green' | 'orange' | 'red' | 'blue' | ''

interface QuestionOption {
  /** The option's letter. It stays the same if the options are shuffled. */
  prefix: string
  /** HTML. */
  content: string
}

export interface QuestionInfo {
  id: Id
  /** A key of `questionKinds`. */
  questionType: number
  /** The stem, as HTML. */
  titleContent: string
  /** The material that several questions share, as HTML. */
  parentTitleContent?: string | null
  questionItemObjects?: QuestionOption[] | null
  /** A letter; several letters, or the texts of the blanks, joined by ",". */
  correct: string
  score?: Id | null
  /** The marks for each right letter if a multiple choice is incomplete. */
  lessScore?: Id | null
  analyze?: string | null
  knowledgeName?: string | null
  bookPage?: Id | null
  /** Importance, 1 to 5. */
  difficult?: Id | null
  peopleNum?: number | null
  isStar?: number | null
}

/** A question in the list of a card, with the earlier answer that the service has stored. */
export interface ListedQuestion {
  id: Id
  /** The material that the question belongs to. */
  parentId?: Id | null
  score?: Id | null
  result?: Id | null
  answerScore?: Id | null
  answerContent?: string | null
}

/** The questions of an attempt, grouped by type. */
export type AnswerCard<Item = ListedQuestion> = { name: string; questionItems: Item[] }[]

/** An answer as the phone has judged it. */
export interface Judged {
  userAnswer: string
  userResult: Result
  userScore: number
  answerStateClass: AnswerStateClass
}

/** A question of the open attempt. */
export interface AnswerCardItem extends ListedQuestion, Judged {
  /** Counts from 1 over the whole card. */
  number: number
  typeName: string
  /** The learner has opened the answer. */
  lookAnswer: boolean
  /** How often an answer from another device has replaced this one. */
  timesRenewed: number
}

/**
 * Everything that a question's component shows: the card's item, the question and the mode of the
 * page.
 */
export interface QuestionViewState extends AnswerCardItem, QuestionInfo {
  /** A mock exam or a timed exam, which hides the verdict. */
  isExam: boolean
  isMemory: boolean
  isAnalysis: boolean
  /** A review, or an attempt that has ended. */
  isClosed: boolean
  /** The analysis only says right or wrong, without an explanation. */
  isVerdictOnly: boolean
}

export interface AnswerChange extends Judged {
  question: Pick<QuestionViewState, 'number' | 'questionType'>
}

export interface AnswerLog {
  questionId: Id
  parentQuestionId?: Id | null
  answerId: Id
  answerContent: string
  result: Result
  answerTime: 1
  answerScore: number
}

/** Finishes an attempt, or saves it for later. */
export interface PaperSubmit {
  timingId?: Id
  id: Id
  /** Missing for an attempt at a chapter. */
  paperId?: Id
  isEnd: 0 | 1
  systemScore: number
  userScore: number
  /** The time used, in seconds. */
  answerTime: number
  status: 0 | 1 | 2
  answerId: Id
  partNum: number
  rightNum: number
  errorNum: number
  paperScore: number
  courseId?: Id
}
