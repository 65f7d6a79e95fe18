import { isAppleHandheld } from '@/hybrid/shared/browser'
import { postToApp } from '@/hybrid/shared/postToApp'
import type { PlayerReports, WebPlayer } from './types'

const second = 1000
/** An iPhone ignores a seek until the video has begun. */
const iosSeekDelay = 500

interface Screen {
  playing(): void
  failed(): void
}

/** One video from `init` to `stop`: it begins at the start second and tells the host how far it is. */
export function startSession(
  createPlayer: (on: PlayerReports) => WebPlayer,
  startSecond: number,
  screen: Screen,
  isIos = isAppleHandheld(),
) {
  let videoDuration = 0
  let reporting: ReturnType<typeof setInterval> | undefined
  let seeking: ReturnType<typeof setTimeout> | undefined

  function report() {
    const currentTime = Math.floor(player.getCurrentTime())
    // An iPhone reports ready again after an interruption, and then goes on from here.
    if (isIos) setTimeout(() => (startSecond = currentTime), second)
    if (currentTime) postToApp({ action: 'videoMessage', currentTime, videoDuration })
  }

  const player = createPlayer({
    ready() {
      videoDuration = Math.floor(player.getDuration())
      // Who was through would see the end alone.
      if (videoDuration > 0 && startSecond >= videoDuration) startSecond = 0
      if (isIos) seeking = setTimeout(() => player.seek(startSecond), iosSeekDelay)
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
      // The end falls between two reports, and the host would never hear of it.
      if (videoDuration > 0 && player.getCurrentTime() >= videoDuration) report()
    },
    error: screen.failed,
  })

  return {
    play: () => player.play(),
    pause: () => player.pause(),
    seek(seconds: number) {
      // A video that is not ready yet begins there.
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
