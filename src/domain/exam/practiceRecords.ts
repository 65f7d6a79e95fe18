import { callById, memberCall, silent } from '@/request/school/calls'
import type { Answer } from '@/request/outcome/failure'
import { loadable, nothingToAsk } from '@/request/load/loadable'
import { useRootStore } from '@/store'
import type { Id } from '@/store/types'

/** The subject that a member practises. Empty if there is none. */
export interface PracticeRecord {
  subjectId?: Id
  subjectName?: string
}

interface DailyPracticeSummary extends PracticeRecord {
  /** How many days the member has punched in. */
  clockDay?: number | null
  /** -1 until the member has punched in today. */
  isClock?: number | null
  accuracy?: Id | null
  /** How many members have punched in today. */
  memberNum?: number | null
}

/** The progress in all chapters of the subject, and in the chapter practised last. */
interface ChapterProgress extends PracticeRecord {
  totalNum?: number | null
  studyNum?: number | null
  studyRate?: Id | null
  knowledgeName?: string | null
  knowledgeStudyNum?: number | null
  knowledgeTotalNum?: number | null
  knowledgePassRate?: Id | null
}

export const getEveryDayData = memberCall<DailyPracticeSummary>(
  '/api-pro/exam/everyday/getData',
  'POST',
)
const knowledgeRecord = callById<ChapterProgress>('/api-pro/exam/know/KnowledgeRecord')

/** Where the member can continue to practise, by chapter and daily. Needs a sign-in and a major. */
export function practiceRecords() {
  const store = useRootStore()
  const record = <Kept extends PracticeRecord>(
    ask: () => Promise<Answer & { data?: Kept | null }>,
  ) =>
    loadable<Partial<Kept>>(() => (store.isLogin && store.curMajorId ? ask() : nothingToAsk()), {
      initial: {},
      about: () => [store.uid, store.curMajorId],
    })

  return {
    knowledgeData: record(() => knowledgeRecord(store.curMajorId, {}, silent)),
    everyDayData: record(() => getEveryDayData({ specialtyId: store.curMajorId }, silent)),
  }
}
