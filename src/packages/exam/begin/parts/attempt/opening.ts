import type { ExamType } from '@/domain/answering/answeringPath'
import type { Query } from '@/platform/pages'
import { given } from '@/util/given'

interface Mode {
  /** The source of the questions. "own" stands for the error book and the favourites. */
  card: 'paper' | 'chapter' | 'own'
  /** Only the questions of real exams. */
  isReal?: true
  /** A right answer removes its question. */
  isErrorBook?: true
  /** A mode with a title is a review. */
  title?: string
  /** Reviews attempts at chapters too. The address then has their mode as its `action`. */
  reviewsChapters?: true
  /** Only the questions that were answered wrong. */
  isLookError?: true
  /** The analysis only says right or wrong, without an explanation. */
  isVerdictOnly?: true
  /** Shows a clock and hides the verdicts. */
  isExam?: true
  /** Follows the rules of a timed exam, and gets the seconds that are left. */
  isTimed?: true
}

const modes: Record<ExamType, Mode> = {
  test: { card: 'paper' },
  exam: { card: 'paper', isExam: true },
  timingExam: { card: 'paper', isExam: true, isTimed: true },
  chapter: { card: 'chapter' },
  chapterTrue: { card: 'chapter', isReal: true },
  error: { card: 'own', isErrorBook: true },
  star: { card: 'own' },
  paperLookAnalysis: { card: 'paper', title: '答案解析', reviewsChapters: true },
  paperLookError: { card: 'paper', title: '错题解析', isLookError: true },
  paperOnlyError: { card: 'paper', title: '错题答案', isVerdictOnly: true },
  knowLookAnalysis: { card: 'chapter', title: '答案解析' },
  knowLookError: { card: 'chapter', title: '错题解析', isLookError: true },
}

const modeOf = (name = ''): Partial<Mode> =>
  Object.hasOwn(modes, name) ? modes[name as ExamType] : {}

/** What the page was opened for. It does not change while the page is open. */
export function readOpening(query: Query) {
  const option: Query = Object.fromEntries(
    Object.entries(query).filter(([, value]) => given(value)),
  )
  const { examType = '', examTime } = option
  const mode = modeOf(examType)
  /** The mode of a reviewed attempt at a chapter. */
  const reviewed = modeOf(option.action)
  const isReview = !!(mode.title || option.lookAnalysis)
  const isExam = !!mode.isExam && !isReview
  // A paper of 0 minutes has no limit.
  const limit = mode.isTimed ? Number(examTime) : Number(examTime) * 60 || NaN

  return {
    ...mode,
    option,
    examType,
    answerId: option.answerId ?? 0,
    card: mode.reviewsChapters && reviewed.card === 'chapter' ? reviewed.card : mode.card,
    isReal: mode.isReal || reviewed.isReal,
    title: mode.title && (option.paperName ?? mode.title),
    isReview,
    isExam,
    isTimed: mode.isTimed && isExam,
    /** Whether the answers are logged, and the learner can hand them in. */
    isAttempt: !!mode.card && mode.card !== 'own' && !isReview,
    /** In seconds. */
    examTime: isExam && Number.isFinite(limit) ? limit : undefined,
  }
}

export type Opening = ReturnType<typeof readOpening>
