import { ref } from 'vue'
import type { Viewer } from '../../classroom/talk'
import { useLiveEvents } from '@/platform/live/liveSdk'
import { useTimer } from '@/util/useTimer'
import type { Layout } from '../stage/useLayout'
import type { Stream } from '../stage/useStream'

export function useLiveLottery(viewer: Viewer, layout: Layout, stream: Stream) {
  /**
   * The codes that this viewer has won. They stay until the viewer closes them, even if another
   * draw follows.
   */
  const codes = ref<string[]>([])
  /** The name of another winner. Undefined during the draw. */
  const winner = ref<string>()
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

  /** Works after the class has ended too, or the card would cover the chat for good. */
  function bindClose() {
    missLotteryTimer.cancel()
    if (!layout.toggleLottery) return
    layout.toggleLottery = false
    codes.value = []
    if (!stream.hintLiveNotText) showSmallWindow(true)
  }

  useLiveEvents({
    start_lottery() {
      winner.value = undefined
      raise()
    },
    win_lottery({ viewerId, viewerName, lotteryCode }) {
      const isWin = viewerId == viewer.id
      if (isWin) codes.value = [...new Set([...codes.value, String(lotteryCode ?? '')])]
      else if (codes.value.length > 0) return
      else winner.value = viewerName ?? ''
      raise()
      if (!isWin) missLotteryTimer.start(5000, bindClose)
    },
  })

  return { codes, winner, bindClose }
}
