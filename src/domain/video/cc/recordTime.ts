import { onScopeDispose } from 'vue'
import { getStorage, removeStorage, setStorage } from '@/platform/storage'

const key = 'CURRENT_TIME'

/** A view that has just been prepared does not take a seek yet. */
const settling = 1000

/** Carries a position over the view's preparation, which always starts a video at its beginning. */
export function useRecordTime(seek: (seconds: number) => void) {
  let timer: ReturnType<typeof setTimeout> | undefined
  let isPreparing = true
  const stored = () => Number(getStorage(key))

  function forget() {
    clearTimeout(timer)
    removeStorage(key)
  }
  // What another player has left there belongs to another video.
  forget()
  onScopeDispose(forget)

  function seekToRecordTime() {
    isPreparing = false
    if (stored()) seek(stored())
    removeStorage(key)
  }

  /** Until then the view's positions are not the learner's. */
  const isAwaited = () => isPreparing && stored() > 0

  return {
    isAwaited,
    forget,
    keep: (seconds: number) => setStorage(key, seconds),
    /** The view is about to prepare. A position that it has not reached yet stays the aim. */
    prepareFrom(seconds: number) {
      clearTimeout(timer)
      if (!isAwaited()) setStorage(key, seconds)
      isPreparing = true
    },
    prepared() {
      clearTimeout(timer)
      isPreparing = true
      timer = setTimeout(seekToRecordTime, settling)
    },
  }
}
