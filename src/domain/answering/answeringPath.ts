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
  /** The timed exam that this attempt belongs to. */
  timingId?: Id
  /** In minutes, or for a timed exam the seconds that are left. */
  examTime?: Id | null
  courseId?: Id | null
  /** The question type that the previous list was filtered by; 0 for none. */
  isOriginal?: Id
  subjectId?: Id | null
  questionType?: Id | null
  /** The question at which the error book or the favourites open. */
  questionId?: Id
  /** Turns any mode into a review. */
  lookAnalysis?: 'true'
  /** Set if the reviewed attempt is one at a chapter. */
  action?: 'chapter' | 'chapterTrue'
  paperName?: string
  /** Other pages send these three too, but the answering page only depends on the mode. */
  isGo?: 1
  isReal?: 1
  route?: string
}

export const answeringPath = (query: AnsweringQuery) =>
  pagePath('/packages/exam/begin/examBegin', query)
