/*
 * Keeps the arrangement of slides and teacher in one reactive object and passes full-screen
 * changes on to the replay player. `isDocumentMain` steers it all: which of the two goes full
 * screen, when the player is drawn again, and whether turning the device ends full screen.
 */
import { onScopeDispose, reactive } from 'vue'
import { useFullScreen } from '@/domain/video/controls/useFullScreen'
import { readSystemInfo } from '@/platform/device'
import { isAndroid } from '@/platform/system'
import { sdkOf } from '@/platform/live/liveSdk'
import { logger } from '@/util/logger'
import { useTimer } from '@/util/useTimer'

const log = logger('packages/course/views/live/parts/replay/useWindows')

/** Decides whether slides or teacher have the main place. The main one is what goes full screen. */
export function useWindows(hasDocument: boolean) {
  const replay = sdkOf('replay')
  const redrawing = useTimer()

  const windows = reactive({
    hasDocument,
    isDocumentMain: hasDocument,
    showsSmallWindow: true,
    togglePlayer: true,
    fullscreen: useFullScreen((isOn) => (isOn ? enterFullScreen() : leaveFullScreen())),
    catchSwitch() {
      windows.isDocumentMain = !windows.isDocumentMain
      windows.showsSmallWindow = true
      if (windows.isDocumentMain) redrawPlayer()
    },
  })

  function enterFullScreen(): void {
    if (windows.isDocumentMain) return replay.requestDocFullScreen()
    try {
      // A failing request is only logged, so the error does not reach whoever switched full screen
      // on.
      replay.requestFullScreen()
    } catch (cause) {
      log.error(new Error('视频全屏出现异常', { cause }))
    }
  }

  // Leaves both kinds of full screen, because the main place may have changed since entering.
  function leaveFullScreen(): void {
    windows.showsSmallWindow = true
    replay.exitDocFullScreen()
    replay.exitFullScreen()
    if (windows.isDocumentMain) redrawPlayer()
  }

  /** On an iPhone, the player stays below the board unless it is rendered again. */
  function redrawPlayer(): void {
    if (!/iphone/i.test(readSystemInfo().model)) return
    // Taking the player out for 100 ms makes it render anew, above the board.
    windows.togglePlayer = false
    redrawing.restart(100, () => (windows.togglePlayer = true))
  }

  const upright = matchMedia('(orientation: portrait)')
  function turned() {
    if (upright.matches && windows.isDocumentMain && isAndroid()) windows.fullscreen = false
  }
  upright.addEventListener('change', turned)
  // The media query outlives the page, so its listener has to go with the scope.
  onScopeDispose(() => upright.removeEventListener('change', turned))

  return windows
}
