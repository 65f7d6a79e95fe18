import { getStorage, setStorage } from '@/platform/storage'
import { presentMember } from '@/request/signIn/presentMember'
import type { Id } from '@/store/types'

/** How a learner stands in a timed exam. */
export const examStatus = {
  waiting: 1,
  marking: 2,
  passed: 3,
  failed: 4,
  absent: 5,
  inProgress: 6,
} as const

/** Whether an attempt is handed in, even if nobody has marked it yet. */
export const hasResult = (status?: Id | null) =>
  [examStatus.marking, examStatus.passed, examStatus.failed].some((code) => code == status)

/** Whether learners see scores, attempts and ranking. */
export const showsResults = ({ dataShow }: Partial<ExamConfig>) => dataShow != 2

/** Whether the newest attempt is featured, and not the best. */
export const featuresNewest = ({ examLog }: Pick<ExamConfig, 'examLog'>) => examLog == 1

/** The rules of a timed exam that the learner has opened, and their attempt. */
export interface ExamConfig {
  timingId: Id
  paperId?: Id
  examEndTime: string | null
  /** An `examStatus`, or 0 if it is unknown. */
  examStatus: Id
  /** The attempt in progress or the latest, and when it began. */
  answerId: Id | null
  answerDate?: string | null
  /** Attempts: 1 any number, 2 until passed, 3 `examMaxNum`. */
  examLimit: Id | null
  examMaxNum: Id
  examNum: Id
  passScore: Id
  /** In minutes. */
  suggestTime?: Id | null
  /** 1 any device, 2 computers, 3 phones. */
  equipment: Id | null
  /** Codes joined by ",": 1 shuffles the questions, 2 their options. */
  examOrder: string | Id[] | null
  /** Leaving the screen: 1 freely, 2 never, 3 `cutScreenNum` times. */
  cutScreen: Id | null
  cutScreenNum: Id | null
  /** 2 hides scores, attempts and ranking. */
  dataShow: Id
  /** When attempts open for review: 1 once marked, 2 once passed, 3 after the end, 4 never. */
  seeExamInfo: Id | null
  /** What a review shows: 1 answers with analysis, 2 right and wrong only. */
  seeInfo: Id | null
  /** When the ranking shows: 1 always, 2 once passed, 3 after the end, 4 never. */
  seeRanking: Id | null
  /** 1 features the newest attempt, anything else the best. */
  examLog: Id | null
  /** 1: a teacher marks the paper. */
  seePaperType: Id | null
  limitNum: Id | null
  custodian: unknown[]
}

/** The rules if none are stored, and for papers that are not timed exams. */
export const noRules = (): ExamConfig => ({
  timingId: '',
  examEndTime: '',
  examStatus: 0,
  answerId: null,
  examLimit: null,
  examMaxNum: 0,
  examNum: 0,
  passScore: 0,
  equipment: null,
  examOrder: null,
  cutScreen: null,
  cutScreenNum: null,
  dataShow: 1,
  seeExamInfo: null,
  seeInfo: null,
  seeRanking: null,
  examLog: null,
  seePaperType: null,
  limitNum: null,
  custodian: [],
})

const latest = 'examConfig'
const keyOf = (timingId: Id) => `${latest}/${timingId}`

/** Stored with the member, because the rules name that member's attempt. */
type Kept = Partial<ExamConfig> & { member?: string }

function read(key: string): Partial<ExamConfig> {
  const { member = presentMember(), ...rules }: Kept = getStorage<Kept>(key) || {}
  return member === presentMember() ? rules : {}
}

/**
 * The rules of one exam. Without a `timingId`, these are the rules of the exam that was opened
 * last.
 */
export function readExamConfig(timingId?: Id): ExamConfig {
  const last = read(latest)
  if (!timingId || last.timingId == timingId) return { ...noRules(), ...last }
  return { ...noRules(), timingId, ...read(keyOf(timingId)) }
}

/** Replaces all stored rules of the exam. */
export function keepExamConfig(rules: Partial<ExamConfig>) {
  const kept: Kept = { ...rules, member: presentMember() }
  setStorage(latest, kept)
  if (rules.timingId) setStorage(keyOf(rules.timingId), kept)
}
