import { reactive } from 'vue'
import { sdkOf } from '@/platform/live/liveSdk'
import { useTimer } from '@/util/useTimer'

export interface ReplayTime {
  currentTime?: number
  duration?: number
}

/** The current time of the recording, the handle for seeking, and the bar that holds the handle. */
export function useProgress() {
  const replay = sdkOf('replay')
  const touchendDelay = useTimer()
  const hiding = useTimer()

  const progress = reactive({
    currentTime: 0,
    duration: 0,
    /** The position of the handle in whole percent. */
    percent: 0,
    /** The handle follows the time, because no finger holds it and no seek is pending. */
    progressActive: true,
    toggleControl: false,
    /** Somebody uses the bar without a pointer, and may still be listening to it. */
    staysOpen: false,

    timeupdate({ currentTime, duration }: ReplayTime) {
      if (currentTime === undefined) return
      progress.duration = duration || 0
      progress.currentTime = duration ? Math.min(currentTime, duration) : currentTime
      if (duration && progress.progressActive)
        progress.percent = Math.round((progress.currentTime * 100) / duration)
    },
    bindControl({ detail }: Pick<MouseEvent, 'detail'>) {
      progress.toggleControl = !progress.toggleControl
      progress.staysOpen = detail === 0
      if (progress.toggleControl) hideAfter(6000)
      else hiding.cancel()
    },
    hideAfter,
    hold() {
      hiding.cancel()
      touchendDelay.cancel()
      progress.progressActive = false
    },
    /** Waits before seeking, so that the learner can correct the position. */
    release(percent: number) {
      progress.hold()
      if (!progress.duration) return follow()
      progress.percent = percent
      touchendDelay.start(1500, () => {
        replay.pause()
        replay.seek((percent * progress.duration) / 100)
        replay.play()
        follow()
      })
    },
  })

  function hideAfter(milliseconds: number) {
    hiding.restart(milliseconds, () => {
      if (!progress.staysOpen) progress.toggleControl = false
    })
  }

  function follow() {
    progress.progressActive = true
    hideAfter(6000)
  }

  return progress
}
