import { ref, watch } from 'vue'
import { getStorage, setStorage } from '@/platform/storage'
import type { Opening } from './opening'

/** Stored only when it is changed: another window may have changed it since this one read it. */
function keptFlag(key: string, start = !!getStorage(key)) {
  const flag = ref(start)
  watch(flag, (isOn) => setStorage(key, isOn))
  return flag
}

export const useSettings = ({ isReview }: Opening) => ({
  /** Every question shows its answer. This is on at the start of a review, and off otherwise. */
  isMemory: keptFlag('isMemory', isReview),
  /** A single choice turns to the next question. */
  isAuto: keptFlag('isAuto'),
  /** A single choice shows its verdict at once. */
  isAnalysis: keptFlag('isAnalysis'),
  /** The size of the questions' text, in rpx. */
  scale: ref(28),
})

export type Settings = ReturnType<typeof useSettings>
