import { filled } from '@/request/filled'
import { useRootStore } from '@/store'
import { hideLoadingCustom } from '@/store/loader'
import type { SchoolAnswer } from '@/store/types'
import * as api from './homeApi'
import type { PracticeRecord } from './homeTypes'

const quiet = { noLoading: true }
const read = ({ data }: { data?: PracticeRecord }) => data ?? {}

/** The subjects in which the member goes on practising. Who is signed out has none. */
export function practiceRecords() {
  const store = useRootStore()
  const [knowledgeData, fillKnowledge] = filled<PracticeRecord>({})
  const [everyDayData, fillEveryDay] = filled<PracticeRecord>({})

  function signedOut(): SchoolAnswer {
    hideLoadingCustom()
    return { code: 200, data: [] }
  }

  return {
    knowledgeData,
    everyDayData,

    async knowledgeRecord() {
      if (!store.isLogin) return signedOut()
      await fillKnowledge(api.knowledgeRecord(store.curMajorId, quiet), read)
    },
    async getEveryDayData() {
      if (!store.isLogin) return signedOut()
      await fillEveryDay(api.getEveryDayData({ specialtyId: store.curMajorId }, quiet), read)
    },
  }
}
