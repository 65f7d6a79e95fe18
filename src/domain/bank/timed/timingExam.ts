import {
  examStatus,
  keepExamConfig,
  readExamConfig,
  type ExamConfig,
} from '@/domain/answering/examConfig'
import { isJustHandedIn } from '@/domain/answering/handedIn'
import { useAppEvent } from '@/platform/events'
import { memberCall, silent } from '@/request/school/calls'
import { goodAnswer, type Answer } from '@/request/outcome/failure'
import { loadable, nothingToAsk } from '@/request/load/loadable'
import { againIfBusy } from '@/request/school/againIfBusy'
import type { RequestFlags } from '@/request/school/request'
import { useRootStore } from '@/store'
import type { Id } from '@/store/types'
import { parseRecord } from '@/util/parseRecord'
import { examConfigOf } from './examRules'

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

const getQueryTiming = memberCall<SentExam[]>('/api-pro/exam/timing/byType')

/** A school that has not counted a paper yet still calls its exam "in progress". */
const statusOf = ({ status, answerId }: SentExam) =>
  status == examStatus.inProgress && isJustHandedIn(answerId) ? examStatus.marking : status

export const readExam = (row: SentExam): TimingExam => ({
  ...row,
  status: statusOf(row),
  rules: parseRecord(row.rules ?? '') ?? {},
})

/** The rules of one exam with the member's present standing in it, if the service lists it. */
export async function presentRules(timingId: Id, flags?: RequestFlags) {
  const askedOnce = { noToast: true, once: true, ...flags }
  const { data } = await goodAnswer(againIfBusy(() => getQueryTiming({ status: 0 }, askedOnce)))
  const row = data?.find((exam) => exam.timingId == timingId)
  return row && examConfigOf(readExam(row))
}

/** Stores the rules of an exam that was opened by its address, as a tap on its row does. */
export async function fetchRules(timingId: Id) {
  const fetched = await presentRules(timingId, silent)
  // The learner may have started the exam meanwhile, which stores more.
  if (fetched && !readExamConfig(timingId).answerId) keepExamConfig(fetched)
  return readExamConfig(timingId)
}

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
