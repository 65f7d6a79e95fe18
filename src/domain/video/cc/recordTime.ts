import { onScopeDispose } from 'vue'
import { getStorage, removeStorage, setStorage } from '@/platform/storage'
import { useTimer } from '@/util/useTimer'

const key = 'CURRENT_TIME'

/** A view that has just loaded a video does not accept a seek yet. */
const settling = 1000

/** Remembers a position while the view loads, because it always starts a video at its beginning. */
export function useRecordTime(seek: (seconds: number) => void) {
  const timer = useTimer()
  let isPreparing = true
  const stored = () => Number(getStorage(key))

  function forget() {
    timer.cancel()
    removeStorage(key)
  }
  // A position from another player belongs to another video.
  forget()
  onScopeDispose(forget)

  function seekToRecordTime() {
    isPreparing = false
    if (stored()) seek(stored())
    removeStorage(key)
  }

  /** Until then, the view's positions are not the learner's. */
  const isAwaited = () => isPreparing && stored() > 0

  return {
    isAwaited,
    forget,
    keep: (seconds: number) => setStorage(key, seconds),
    /** The view is about to load. A position that it has not reached yet stays the target. */
    prepareFrom(seconds: number) {
      timer.cancel()
      if (!isAwaited()) setStorage(key, seconds)
      isPreparing = true
    },
    prepared() {
      isPreparing = true
      timer.restart(settling, seekToRecordTime)
    },
  }
}
