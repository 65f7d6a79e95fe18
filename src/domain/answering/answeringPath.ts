import { pagePath } from '@/platform/pages'
import type { Id } from '@/store/types'

export type ExamType =
  /** A paper: practised, as a mock exam, or under the rules of a timed exam. */
  | 'test'
  | 'exam'
  | 'timingExam'
  /** A chapter: all its questions, or those of real exams. */
  | 'chapter'
  | 'chapterTrue'
  /** The error book and the favourites. */
  | 'error'
  | 'star'
  /** Reviews of an attempt: whole, its wrong answers, or right and wrong without analyses. */
  | 'paperLookAnalysis'
  | 'paperLookError'
  | 'paperOnlyError'
  | 'knowLookAnalysis'
  | 'knowLookError'

export type AnsweringQuery = {
  examType: ExamType
  paperKnowId?: Id
  knowledgeId?: Id
  answerId?: Id
  /** The timed exam that it is an attempt at. */
  timingId?: Id
  /** Minutes; for a timed exam the seconds that are left. */
  examTime?: Id | null
  courseId?: Id | null
  /** The opening list's filter of question types; 0 is none. */
  isOriginal?: Id
  subjectId?: Id | null
  questionType?: Id | null
  /** The question of the error book or the favourites to open at. */
  questionId?: Id
  /** Makes a review of any mode. */
  lookAnalysis?: 'true'
  /** The reviewed attempt is one of a chapter. */
  action?: 'chapter' | 'chapterTrue'
  paperName?: string
  /** Openers add these three; the page goes by the mode alone. */
  isGo?: 1
  isReal?: 1
  route?: string
}

export const answeringPath = (query: AnsweringQuery) =>
  pagePath('/packages/exam/begin/examBegin', query)
