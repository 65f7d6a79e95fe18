import { examStatus, readExamConfig, type ExamConfig } from '@/domain/answering/examConfig'
import { isJustHandedIn } from '@/domain/answering/handedIn'
import { useAppEvent } from '@/platform/events'
import { memberCall, silent } from '@/request/school/calls'
import type { Answer } from '@/request/outcome/failure'
import { loadable, nothingToAsk } from '@/request/load/loadable'
import { useRootStore } from '@/store'
import type { Id } from '@/store/types'
import { parseRecord } from '@/util/parseRecord'

export type TimingRules = Partial<ExamConfig>

export interface TimingExam {
  timingId: Id
  paperId: Id
  examName: string
  /** The learner's `examStatus`. */
  status: Id
  startTime?: string | null
  endTime?: string | null
  examNum?: Id | null
  examMaxNum?: Id | null
  /** The attempt in progress or the latest one, and when it started. */
  answerId?: Id | null
  answerDate?: string | null
  userScore?: Id | null
  rules: TimingRules
}

type SentExam = Omit<TimingExam, 'rules'> & { rules?: string | null }

export const getQueryTiming = memberCall<SentExam[]>('/api-pro/exam/timing/byType')

/** A school that has not counted a paper yet still calls its exam "in progress". */
const statusOf = ({ status, answerId }: SentExam) =>
  status == examStatus.inProgress && isJustHandedIn(answerId) ? examStatus.marking : status

export const readExam = (row: SentExam): TimingExam => ({
  ...row,
  status: statusOf(row),
  rules: parseRecord(row.rules ?? '') ?? {},
})

/**
 * The member's timed exams, which arrive all at once. `status` is the service's filter, not an
 * `examStatus`.
 */
export function timingExams(status = () => 0) {
  const store = useRootStore()
  const exams = loadable(
    () => (store.isLogin ? getQueryTiming({ status: status() }, silent) : nothingToAsk()),
    {
      initial: [],
      read: ({ data }: Answer & { data?: SentExam[] | null }) => data?.map(readExam),
      about: () => [store.uid, store.curMajorId, status()],
    },
  )
  // Clear the old row at once: it would offer the exam until the next answer arrives.
  useAppEvent('attemptFinished', (answerId) => {
    const isOf = ({ timingId }: TimingExam) => readExamConfig(timingId).answerId == answerId
    if (exams.content.some(isOf)) void exams.load({ clear: true })
  })
  return exams
}
