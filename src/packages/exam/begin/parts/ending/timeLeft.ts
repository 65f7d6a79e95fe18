import { getStorage, setStorage } from '@/platform/storage'
import type { Id } from '@/store/types'
import type { Opening } from '@/packages/exam/begin/parts/attempt/opening'

const key = 'timedExamEnd'

/**
 * The seconds that the clock starts with. A browser opens the same address again at a reload, and
 * a timed exam must not get its time anew from that: its end is kept.
 */
export function timeLeft({ examTime, isTimed, answerId }: Opening) {
  if (!isTimed || examTime === undefined) return examTime
  const kept = getStorage<{ answerId: Id; end: number }>(key)
  if (kept && kept.answerId == answerId)
    return Math.min(examTime, Math.floor((kept.end - Date.now()) / 1000))
  setStorage(key, { answerId, end: Date.now() + examTime * 1000 })
  return examTime
}
