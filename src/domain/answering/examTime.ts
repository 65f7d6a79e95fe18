import { getStorage, removeStorage, setStorage } from '@/platform/storage'
import type { Id } from '@/store/types'

/** When the time of an attempt runs out, and how many seconds it has in total. */
interface ExamTime {
  end: number
  limit: number
}

const keyOf = (answerId: Id) => `examTime/${answerId}`
const read = (answerId: Id) => getStorage<ExamTime>(keyOf(answerId)) || undefined
const leftOf = ({ end }: ExamTime) => Math.floor((end - Date.now()) / 1000)

/**
 * The seconds left for an exam that was opened on this phone before. Do not calculate them from the
 * service's start time: the phone's clock may be minutes ahead.
 */
export function keptTimeLeft(answerId: Id) {
  const kept = read(answerId)
  return kept && leftOf(kept)
}

export const keepTimeLeft = (answerId: Id, left: number, limit: number) =>
  setStorage(keyOf(answerId), { end: Date.now() + left * 1000, limit })

/**
 * The time with which an exam's clock starts. A reload opens the same address again, and must not
 * give the learner the full time again.
 */
export function timeOf(answerId: Id, examTime: number) {
  const kept = read(answerId)
  if (kept) return { left: Math.min(kept.limit, leftOf(kept)), limit: kept.limit }
  const limit = Math.max(0, examTime)
  keepTimeLeft(answerId, examTime, limit)
  return { left: examTime, limit }
}

/** Adds what the limit has grown by, because a school may make an exam longer while it runs. */
export function lengthenTime(answerId: Id, limit: number) {
  const kept = read(answerId)
  if (kept && limit > kept.limit)
    setStorage(keyOf(answerId), { end: kept.end + (limit - kept.limit) * 1000, limit })
}

export const forgetTime = (answerId: Id) => removeStorage(keyOf(answerId))
