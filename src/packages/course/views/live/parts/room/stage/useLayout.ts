/*
 * Holds the arrangement of the room in one reactive object, which the page, the lottery and the
 * stream's events all change. `toggleSwitchover` says who has the main place, and with it which
 * flag stands for the small window: `playerView` when the slides are main, `toggleDocument` when
 * the teacher is. Full screen is kept separately for slides and video, and leaving it goes through
 * whichever of them is on.
 */
import { computed, reactive } from 'vue'
import { toast } from '@/platform/feedback'
import { sdkOf, useLiveEvents, type OrderPlayer, type SlidePage } from '@/platform/live/liveSdk'

/** Where slides and teacher are, and which of them fills the screen. */
export function useLayout(hasDocument: boolean, orderPlayer: OrderPlayer) {
  const live = sdkOf('live')
  /** How the room handles the stream's events. After a full-screen video it stays a video room. */
  const model: 'documentModel' | 'videoModel' = hasDocument ? 'documentModel' : 'videoModel'
  const pageData: SlidePage = {}
  const layout = reactive({
    hasDocument,
    model,
    /** The slides are in the main place, and the teacher is in the small window. */
    toggleSwitchover: hasDocument,
    playerView: !hasDocument,
    dbView: true,
    toggleDocument: true,
    toggleLottery: false,
    audioMode: false,
    fullDocument: false,
    fullVideo: false,
    isFullScreen: computed((): boolean => layout.fullDocument || layout.fullVideo),
    pageData,

    documentMain,
    bindSwitchover,
    bindTogglePlayer,
    bindLiveMode,
    bindFullScreen,
    bindExitFullScreen,
    bindFullScreenChange,
    bindDocuemntFullScreen,
    leaveFullScreen,
  })

  // Slides go to the main place, and `playerView` decides whether the teacher's small window
  // shows.
  function documentMain(playerView: boolean) {
    Object.assign(layout, {
      toggleSwitchover: true,
      dbView: true,
      toggleDocument: true,
      playerView,
    })
  }

  function videoMain() {
    Object.assign(layout, { toggleSwitchover: false, dbView: true, playerView: true })
    // The slides are the small window now, so a lottery on display keeps them hidden.
    layout.toggleDocument = !layout.toggleLottery
  }

  /** A lottery hides the small window, no matter what it shows. */
  function bindSwitchover() {
    if (layout.toggleSwitchover) videoMain()
    else documentMain(!layout.toggleLottery)
  }

  // With the slides main, this shows or hides the teacher. With the teacher main, it brings the
  // slides back without a small window. A lottery blocks it.
  function bindTogglePlayer() {
    if (!layout.toggleLottery) documentMain(layout.toggleSwitchover && !layout.playerView)
  }

  function bindLiveMode() {
    layout.audioMode = !layout.audioMode
    live.streamMode(layout.audioMode ? 'audio' : 'video')
  }

  // The slides are hidden while the video fills the screen and return afterwards.
  function bindFullScreenChange(fullScreen: boolean) {
    layout.fullVideo = fullScreen
    layout.toggleDocument = !fullScreen
  }

  // Without slides the state changes at once. With slides it waits for the player's answer, so a
  // refused order leaves layout and model as they were.
  async function bindFullScreen() {
    if (!hasDocument) {
      void orderPlayer('requestFullScreen')
      bindFullScreenChange(true)
    } else if (await orderPlayer('requestFullScreen', { direction: 0 })) {
      bindFullScreenChange(true)
      layout.model = 'videoModel'
    }
  }

  function bindExitFullScreen() {
    void orderPlayer('exitFullScreen')
    bindFullScreenChange(false)
  }

  function bindDocuemntFullScreen() {
    // Slides in the small window cannot go full screen.
    if (!layout.toggleSwitchover) return
    layout.fullDocument = !layout.fullDocument
    if (!layout.fullDocument) return live.exitDocFullScreen()
    // An earlier full-screen video may have left the room in the video model.
    layout.model = 'documentModel'
    live.requestDocFullScreen()
  }

  function leaveFullScreen() {
    if (layout.fullDocument) bindDocuemntFullScreen()
    if (layout.fullVideo) bindExitFullScreen()
  }

  useLiveEvents({
    page_change: ({ value }) => (layout.pageData = value),
    page_change_log: (page) => (layout.pageData = page ?? {}),
    on_switch_video_doc({ layout_video_main }) {
      // Without slides there is nothing to swap, so the teacher's switch fills the screen with the
      // video.
      if (!hasDocument) return void bindFullScreen()
      // Rearranging now would change the windows under the full screen, so the viewer only gets a
      // notice.
      if (layout.isFullScreen) return toast('不支持全屏讲师切换布局', { duration: 1000 })
      if (layout_video_main) videoMain()
      else documentMain(true)
    },
  })

  return layout
}

export type Layout = ReturnType<typeof useLayout>
