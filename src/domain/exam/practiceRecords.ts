import { memberCall, silent } from '@/request/school/calls'
import type { Answer } from '@/request/outcome/failure'
import { loadable, nothingToAsk } from '@/request/load/loadable'
import { useRootStore } from '@/store'
import type { Id } from '@/store/types'

/** The subject that a member practises. Empty while there is none. */
export interface PracticeRecord {
  subjectId?: Id
  subjectName?: string
}

interface DailyPracticeSummary extends PracticeRecord {
  /** Days that the member has punched in. */
  clockDay?: number | null
  /** -1 until today's punch-in. */
  isClock?: number | null
  accuracy?: Id | null
  /** Members who have punched in today. */
  memberNum?: number | null
}

/** Questions of the subject's chapters, and those of the chapter practised last. */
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
const knowledgeRecord = (majorId?: Id | null) =>
  memberCall<ChapterProgress>(`/api-pro/exam/know/KnowledgeRecord/${majorId}`)({}, silent)

/** Where the member goes on practising, by chapters and daily. It takes a sign-in and a major. */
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
    knowledgeData: record(() => knowledgeRecord(store.curMajorId)),
    everyDayData: record(() => getEveryDayData({ specialtyId: store.curMajorId }, silent)),
  }
}
