import { ref } from 'vue'
import type { Viewer } from '@/domain/live/classroom/talk'
import { useLiveEvents } from '@/platform/live/liveSdk'
import { useTimer } from '@/util/useTimer'
import type { Layout } from '../stage/useLayout'
import type { Stream } from '../stage/useStream'

export function useLiveLottery(viewer: Viewer, layout: Layout, stream: Stream) {
  /** The winner's code or, for all others, the winner's name. None while the draw runs. */
  const drawn = ref<{ isWin: boolean; winText: string }>()
  const missLotteryTimer = useTimer()

  function showSmallWindow(shows: boolean) {
    if (layout.toggleSwitchover) layout.playerView = shows
    else layout.toggleDocument = shows
  }

  function raise() {
    missLotteryTimer.cancel()
    if (!stream.isPublishing) return
    layout.toggleLottery = true
    showSmallWindow(false)
  }

  /** Also after the class has ended: the card would cover the chat for good. */
  function bindClose() {
    missLotteryTimer.cancel()
    if (!layout.toggleLottery) return
    layout.toggleLottery = false
    if (!stream.hintLiveNotText) showSmallWindow(true)
  }

  useLiveEvents({
    start_lottery() {
      drawn.value = undefined
      raise()
    },
    win_lottery({ viewerId, viewerName, lotteryCode }) {
      const isWin = viewerId == viewer.id
      if (!isWin && drawn.value?.isWin) return
      drawn.value = { isWin, winText: isWin ? String(lotteryCode ?? '') : viewerName }
      raise()
      if (!isWin) missLotteryTimer.start(5000, bindClose)
    },
  })

  return { drawn, bindClose }
}
