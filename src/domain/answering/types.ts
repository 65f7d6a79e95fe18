import type { Id } from '@/store/types'

/** 0 not answered, 1 right, 2 partly right, 3 wrong. */
export type Result = 0 | 1 | 2 | 3

/** Right, partly right, wrong; "blue" is answered with the verdict hidden. */
export type AnswerStateClass = 'green' | 'orange' | 'red' | 'blue' | ''

interface QuestionOption {
  /** The option's letter. It stays with the option in whatever order they are shown. */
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
  /** Marks for each right letter of a multiple choice that is not complete. */
  lessScore?: Id | null
  analyze?: string | null
  knowledgeName?: string | null
  bookPage?: Id | null
  /** Importance, 1 to 5. */
  difficult?: Id | null
  peopleNum?: number | null
  isStar?: number | null
}

/** A question as a card lists it, with what the service keeps of an earlier answer. */
export interface ListedQuestion {
  id: Id
  /** The material that it belongs to. */
  parentId?: Id | null
  score?: Id | null
  result?: Id | null
  answerScore?: Id | null
  answerContent?: string | null
}

/** The questions of an attempt, in groups by their type. */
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
  /** The learner has asked to see the answer. */
  lookAnswer: boolean
  /** How often an answer came that was given on another device. */
  timesRenewed: number
}

/** What a question's component draws: the card's item, the question and the ways of the page. */
export interface QuestionViewState extends AnswerCardItem, QuestionInfo {
  /** A mock exam or a timed one: no verdict shows. */
  isExam: boolean
  isMemory: boolean
  isAnalysis: boolean
  /** A review, or an attempt that is over. */
  isClosed: boolean
  /** The analysis says right or wrong, and explains nothing. */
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

/** Finishes an attempt, or saves it to be gone on with. */
export interface PaperSubmit {
  timingId?: Id
  id: Id
  /** An attempt at a chapter names none. */
  paperId?: Id
  isEnd: 0 | 1
  systemScore: number
  userScore: number
  /** Seconds used. */
  answerTime: number
  status: 0 | 1 | 2
  answerId: Id
  partNum: number
  rightNum: number
  errorNum: number
  paperScore: number
  courseId?: Id
}
