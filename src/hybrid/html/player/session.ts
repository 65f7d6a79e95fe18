import { postToApp } from '@/hybrid/shared/postToApp'
import { isIos } from '@/platform/system'
import type { PlayerReports, WebPlayer } from './types'

const second = 1000
/** An iPhone ignores a seek before the video has started. */
const iosSeekDelay = 500

interface Screen {
  playing(): void
  failed(): void
}

/**
 * Plays one video from `init` to `stop`, from `startSecond` on. Reports its progress to the host.
 */
export function startSession(
  createPlayer: (on: PlayerReports) => WebPlayer,
  startSecond: number,
  screen: Screen,
  onIos = isIos(),
) {
  let videoDuration = 0
  let reporting: ReturnType<typeof setInterval> | undefined
  let seeking: ReturnType<typeof setTimeout> | undefined

  function report() {
    const currentTime = Math.floor(player.getCurrentTime())
    // After an interruption, an iPhone reports "ready" again. It then continues from here.
    if (onIos) setTimeout(() => (startSecond = currentTime), second)
    if (currentTime) postToApp({ action: 'videoMessage', currentTime, videoDuration })
  }

  const player = createPlayer({
    ready() {
      videoDuration = Math.floor(player.getDuration())
      // Start again if the learner has already watched it to the end.
      if (videoDuration > 0 && startSecond >= videoDuration) startSecond = 0
      if (onIos) seeking = setTimeout(() => player.seek(startSecond), iosSeekDelay)
      else player.seek(startSecond)
      player.play()
    },
    play() {
      screen.playing()
      clearInterval(reporting)
      reporting = setInterval(report, second)
    },
    pause() {
      clearInterval(reporting)
      // The end comes between two reports, so report it separately.
      if (videoDuration > 0 && player.getCurrentTime() >= videoDuration) report()
    },
    error: screen.failed,
  })

  return {
    play: () => player.play(),
    pause: () => player.pause(),
    seek(seconds: number) {
      // If the video is not ready yet, it will start there.
      startSecond = seconds
      player.seek(seconds)
      player.play()
    },
    stop() {
      player.pause()
      player.dispose()
      clearInterval(reporting)
      clearTimeout(seeking)
    },
  }
}
