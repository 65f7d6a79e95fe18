import { getStorage, removeStorage, setStorage } from '@/platform/storage'
import type { Id } from '@/store/types'

const key = 'timedExamEnd'

/**
 * The seconds left of an exam that was opened on this phone before. The service says when it began
 * without a time zone, so a phone in another one would find its time long over.
 */
export function keptTimeLeft(answerId: Id) {
  const kept = getStorage<{ answerId: Id; end: number }>(key)
  if (!kept || kept.answerId != answerId) return undefined
  return Math.floor((kept.end - Date.now()) / 1000)
}

/**
 * The seconds that the clock of a timed exam starts with. A browser opens the same address again at
 * a reload, and the exam must not get its time anew from that: its end is kept.
 */
export function timeLeft(answerId: Id, examTime: number) {
  const left = keptTimeLeft(answerId)
  if (left !== undefined) return Math.min(examTime, left)
  setStorage(key, { answerId, end: Date.now() + examTime * 1000 })
  return examTime
}

/** A new attempt has all its time, also where a service gives out an id for the second time. */
export const forgetTimedEnd = () => removeStorage(key)
