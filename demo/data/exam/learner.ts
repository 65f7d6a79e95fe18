import { now } from '../../dates'
import { paperWithId, type Paper } from './papers'
import type { Question } from './questions'
import { subjectWithId } from './subjects'

export interface Answer {
  /** 0 withdrawn, 1 right, 2 partly right, 3 wrong. */
  result: number
  answerScore: number
  answerContent: string
}

export interface Attempt {
  id: number
  /** The id of a paper or a chapter. */
  paperId: number
  paperName: string
  paperType: number
  specialtyId: number
  subjectId: number
  timingId: number | null
  filterType: number | null
  /** Set if the learner practises a chapter only with questions from one year's exam. */
  year: number | null
  questionNum: number
  isEnd: 0 | 1
  /** In a timed exam, 2 means that it still has to be marked. */
  status: number
  /** The marks that the app reported when it last submitted. */
  userScore: number
  answerTime: number
  /** When the attempt began or, once it has ended, when it ended. */
  createTime: string
  answers: Map<number, Answer>
}

interface Kept {
  question: Question
  createTime: string
}

/** Everything that a member has done in the question bank, oldest first. */
export interface Learner {
  userId: number
  attempts: Attempt[]
  /** By the question's id. `wrongIn` contains the attempts with a wrong answer. */
  errorBook: Map<number, Kept & { wrongIn: Set<number> }>
  /** Questions that were removed from the error book. */
  cleared: Question[]
  favourites: Map<number, Kept>
}

export function begin(learner: Learner, paper: Paper, given: Partial<Attempt> = {}): Attempt {
  const attempt: Attempt = {
    id: learner.userId * 10_000 + learner.attempts.length + 1,
    paperId: paper.id,
    paperName: paper.name,
    paperType: paper.paperType,
    specialtyId: subjectWithId(paper.subjectId)!.major.id,
    subjectId: paper.subjectId,
    timingId: null,
    filterType: null,
    year: null,
    questionNum: paper.questions().length,
    isEnd: 0,
    status: 0,
    userScore: 0,
    answerTime: 0,
    createTime: now(),
    answers: new Map(),
    ...given,
  }
  learner.attempts.push(attempt)
  return attempt
}

/** A wrong answer enters the error book, unless the learner corrects it in the same attempt. */
export function keepAnswer(
  { errorBook }: Learner,
  attempt: Attempt,
  question: Question,
  answer: Answer,
  createTime = now(),
) {
  attempt.answers.set(question.id, answer)
  const wrongIn = errorBook.get(question.id)?.wrongIn ?? new Set()
  if (answer.result === 3) {
    errorBook.delete(question.id)
    errorBook.set(question.id, { question, createTime, wrongIn: wrongIn.add(attempt.id) })
  } else if (wrongIn.delete(attempt.id) && wrongIn.size === 0) errorBook.delete(question.id)
}

export const attemptWithId = ({ attempts }: Learner, id: unknown) =>
  attempts.find((attempt) => attempt.id == id)

export const questionsOf = (
  { paperId, paperType, year }: Attempt,
  paper = paperWithId(paperId, paperType)!,
) => paper.questions().filter((question) => !year || question.year === year)

/** The latest answer to each question, from any attempt. */
export const latestAnswers = (
  { attempts }: Learner,
  counts = ({ result }: Answer) => result !== 0,
) => new Map(attempts.flatMap(({ answers }) => [...answers].filter(([, answer]) => counts(answer))))

export function countsOf(answers: Iterable<Answer | undefined>) {
  const all = [...answers]
  const [rightNum = 0, partNum = 0, errorNum = 0] = [1, 2, 3].map(
    (result) => all.filter((answer) => answer?.result === result).length,
  )
  return { rightNum, partNum, errorNum, answerNum: rightNum + partNum + errorNum }
}

/** An attempt as lists and histories show it. */
export const attemptRow = ({ answers, ...attempt }: Attempt) => ({
  ...attempt,
  ...countsOf(answers.values()),
})
