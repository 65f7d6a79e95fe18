/*
 * Keeps the member's chapter practice and daily practice in two separate loadables, each with its
 * own method to load it. Both methods read the current major when called, and send no request for
 * a learner who is signed out.
 */
import { quiet } from '@/request/calls'
import { loadable } from '@/request/heldAnswer'
import { useRootStore } from '@/store'
import * as api from './homeApi'
import type { PracticeRecord } from './homeTypes'

/** The subjects in which the member goes on practising. Who is signed out has none. */
export function practiceRecords() {
  const store = useRootStore()
  const chapters = loadable<PracticeRecord>({})
  const daily = loadable<PracticeRecord>({})

  return {
    knowledgeData: chapters.content,
    everyDayData: daily.content,

    async knowledgeRecord() {
      if (!store.isLogin) return
      await chapters.load(api.knowledgeRecord(store.curMajorId, quiet))
    },
    async getEveryDayData() {
      if (!store.isLogin) return
      await daily.load(api.getEveryDayData({ specialtyId: store.curMajorId }, quiet))
    },
  }
}
