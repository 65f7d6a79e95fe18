import type { ExamType } from '@/domain/answering/answeringPath'
import type { Query } from '@/platform/pages'
import { given } from '@/util/given'

interface Mode {
  /** The source of the questions. "own" stands for the error book and the favourites. */
  card: 'paper' | 'chapter' | 'own'
  /** A mode with a title is a review. */
  title?: string
  /** Only the questions that were answered wrong. */
  isLookError?: true
  /** Shows a clock and hides the verdicts. */
  isExam?: true
}

const modes: Record<ExamType, Mode> = {
  test: { card: 'paper' },
  exam: { card: 'paper', isExam: true },
  timingExam: { card: 'paper', isExam: true },
  chapter: { card: 'chapter' },
  chapterTrue: { card: 'chapter' },
  error: { card: 'own' },
  star: { card: 'own' },
  paperLookAnalysis: { card: 'paper', title: '答案解析' },
  paperLookError: { card: 'paper', title: '错题解析', isLookError: true },
  paperOnlyError: { card: 'paper', title: '错题答案' },
  knowLookAnalysis: { card: 'chapter', title: '答案解析' },
  knowLookError: { card: 'chapter', title: '错题解析', isLookError: true },
}

/** What the page was opened for. It does not change while the page is open. */
export function readOpening(query: Query) {
  const option: Query = Object.fromEntries(
    Object.entries(query).filter(([, value]) => given(value)),
  )
  const { examType = '', action = '', examTime } = option
  const mode = Object.hasOwn(modes, examType) ? modes[examType as ExamType] : undefined
  const isReview = !!(mode?.title || option.lookAnalysis)
  const reviewsChapter =
    examType === 'paperLookAnalysis' && ['chapter', 'chapterTrue'].includes(action)
  const isExam = !!mode?.isExam && !isReview
  // A timed exam sends the seconds that are left. A paper of 0 minutes has no limit.
  const limit = examType === 'timingExam' ? Number(examTime) : Number(examTime) * 60 || NaN

  return {
    option,
    examType,
    answerId: option.answerId ?? 0,
    card: reviewsChapter ? 'chapter' : mode?.card,
    title: mode?.title && (option.paperName ?? mode.title),
    isReview,
    isLookError: !!mode?.isLookError,
    isExam,
    isTimed: isExam && examType === 'timingExam',
    /** Whether the answers are logged, and the learner can hand them in. */
    isAttempt: !!mode && mode.card !== 'own' && !isReview,
    /** In seconds. */
    examTime: isExam && Number.isFinite(limit) ? limit : undefined,
  }
}

export type Opening = ReturnType<typeof readOpening>
