import { createVideoEngine } from '@/domain/video/engine/videoEngine'
import { byId } from '@/hybrid/shared/dom'
import { getNoteTime } from '@/util/noteTime'
import type { PlayerReports, WebPlayer } from './types'

/** Plays a source address in the app's video engine, with the page's own control bar. */
export function ownPlayer(
  area: HTMLElement,
  url: string,
  cover: string,
  on: PlayerReports,
): WebPlayer {
  area.append(byId<HTMLTemplateElement>('own-player').content.cloneNode(true))
  const part = <Kind extends HTMLElement>(selector: string) => area.querySelector<Kind>(selector)!
  const video = part<HTMLVideoElement>('video')
  const progress = part<HTMLInputElement>('.progress')
  const rate = part<HTMLSelectElement>('.rate')
  let isDragged = false
  let isReady = false
  /** Paused by the learner or the host, not by an interruption. */
  let isPaused = false

  function pause() {
    isPaused = true
    engine.pause()
  }

  /** One button takes the place of the other, and its focus. */
  function showPlaying(isPlaying: boolean) {
    const isOnButton = document.activeElement?.matches('.big-play, .play, .pause')
    area.classList.toggle('playing', isPlaying)
    if (isOnButton) part(isPlaying ? '.pause' : '.play').focus({ preventScroll: true })
  }

  function paused() {
    showPlaying(false)
    on.pause()
  }

  const engine = createVideoEngine(video, {
    loadedmetadata() {
      // After an interruption, an iPhone loads the video again, and the engine finds its place.
      if (!isReady || !isPaused) on.ready()
      isReady = true
    },
    play() {
      isPaused = false
      showPlaying(true)
      on.play()
    },
    pause: paused,
    ended: paused,
    error: on.error,
    timeupdate({ currentTime, duration }) {
      progress.max = String(duration)
      if (!isDragged) progress.value = String(currentTime)
      const time = `${getNoteTime(currentTime)} / ${getNoteTime(duration)}`
      part('.time').textContent = progress.ariaValueText = time
    },
  })

  part('.big-play').addEventListener('click', engine.play)
  part('.play').addEventListener('click', engine.play)
  part('.pause').addEventListener('click', pause)
  rate.addEventListener('change', () => engine.setRate(Number(rate.value)))
  progress.addEventListener('input', () => (isDragged = true))
  progress.addEventListener('change', () => {
    isDragged = false
    engine.seek(progress.valueAsNumber)
  })
  if (cover) video.poster = cover
  engine.load(url)

  return {
    play: engine.play,
    pause,
    seek: engine.seek,
    getCurrentTime: () => video.currentTime,
    getDuration: () => video.duration,
    dispose() {
      engine.destroy()
      area.classList.remove('playing')
      area.textContent = ''
    },
  }
}
