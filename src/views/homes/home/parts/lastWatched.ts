import { getStorage, setStorage } from '@/platform/storage'
import { silent } from '@/request/school/calls'
import { useRootStore } from '@/store'
import type { RecordInfo } from '@/store/types'
import { getLastVideoLog } from './homeApi'

/**
 * Shows the video watched last on its card, unless the member has already closed the card for it.
 */
export async function loadLastWatched() {
  const store = useRootStore()
  const userId = store.uid
  if (!userId) return
  const { code, data: record } = await getLastVideoLog({ userId }, silent)
  if (code !== 200 || !record?.courseId || store.uid !== userId) return
  if (wasClosed() && isSame(getStorage<RecordInfo>('recordInfo'), record)) return
  setStorage('clickClose', 0)
  store.setRecord(record)
}

const wasClosed = () => Number(getStorage('clickClose') || 0) !== 0

const isSame = (held: RecordInfo | '', record: RecordInfo) =>
  held && held.courseId == record.courseId && held.playTime == record.playTime
