import { getStorage, removeStorage, setStorage } from '@/platform/storage'
import type { Id } from '@/store/types'

/** When the time of an attempt is over, and how many seconds it has in all. */
interface ExamTime {
  end: number
  limit: number
}

const keyOf = (answerId: Id) => `examTime/${answerId}`
const read = (answerId: Id) => getStorage<ExamTime>(keyOf(answerId)) || undefined
const leftOf = ({ end }: ExamTime) => Math.floor((end - Date.now()) / 1000)

/**
 * The seconds left of an exam that was opened on this phone before. When it began by the service's
 * clock says less: the phone's may be minutes ahead of that.
 */
export function keptTimeLeft(answerId: Id) {
  const kept = read(answerId)
  return kept && leftOf(kept)
}

export const keepTimeLeft = (answerId: Id, left: number, limit: number) =>
  setStorage(keyOf(answerId), { end: Date.now() + left * 1000, limit })

/**
 * What the clock of an exam starts with. A browser opens the same address again at a reload, and the
 * exam must not get its time anew from that.
 */
export function timeOf(answerId: Id, examTime: number) {
  const kept = read(answerId)
  if (kept) return { left: Math.min(examTime, leftOf(kept)), limit: kept.limit }
  const limit = Math.max(0, examTime)
  keepTimeLeft(answerId, examTime, limit)
  return { left: examTime, limit }
}

export const forgetTime = (answerId: Id) => removeStorage(keyOf(answerId))
