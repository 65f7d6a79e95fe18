import { ref, watch } from 'vue'
import { getStorage, setStorage } from '@/platform/storage'
import type { Opening } from './opening'

function keptFlag(key: string, start = !!getStorage(key)) {
  const flag = ref(start)
  watch(flag, (isOn) => setStorage(key, isOn), { immediate: true })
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
