import { memberCall, silent } from '@/request/calls'
import { loadable, nothingToAsk } from '@/request/loadable'
import { useRootStore } from '@/store'
import type { Id } from '@/store/types'

/** The subject that a member practises. Empty while there is none. */
export interface PracticeRecord {
  subjectId?: Id
  subjectName?: string
}

const getEveryDayData = memberCall<PracticeRecord>('/api-pro/exam/everyday/getData', 'POST')
const knowledgeRecord = (majorId?: Id | null) =>
  memberCall<PracticeRecord>(`/api-pro/exam/know/KnowledgeRecord/${majorId}`)({}, silent)

/** Where the member goes on practising, by chapters and daily. It takes a sign-in and a major. */
export function practiceRecords() {
  const store = useRootStore()
  const record = (ask: () => ReturnType<typeof knowledgeRecord>) =>
    loadable<PracticeRecord>(() => (store.isLogin && store.curMajorId ? ask() : nothingToAsk()), {
      initial: {},
      about: () => [store.uid, store.curMajorId],
    })

  return {
    knowledgeData: record(() => knowledgeRecord(store.curMajorId)),
    everyDayData: record(() => getEveryDayData({ specialtyId: store.curMajorId }, silent)),
  }
}
