import { watch } from 'vue'
import { useRootStore } from '@/store'
import type { Id } from '@/store/types'

/**
 * The position at which another program asked the app to go on. It holds for a page's first video,
 * against the seeks with which the page puts that video at its own last position.
 */
export function useResumedStart(chapterId: () => Id) {
  const store = useRootStore()
  let position: number | undefined = store.currentTvVolume || undefined
  store.setCurrentTvVolume(0)
  watch(chapterId, (_, before) => before && (position = undefined))

  return {
    or: (seconds: number) => position ?? seconds,
    /** The page has given up its seeks by the time that the video has moved on by a second. */
    reported(currentTime: number) {
      if (position && Math.abs(currentTime - position) >= 1) position = undefined
    },
  }
}
