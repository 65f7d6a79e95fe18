import { computed, onBeforeUnmount, onMounted, reactive, watch } from 'vue'
import { isIos } from '@/platform/system'
import { browserLevels } from '@/platform/screen/levels'
import { logger } from '@/util/logger'
import { useTimer } from '@/util/useTimer'
import { hasAsked } from '../engine/headStart'
import { createVideoEngine, type VideoEngine } from '../engine/videoEngine'
import { playableSource } from './playableSource'
import type { Emit, VideoStart, VideoTime } from '../types'

const log = logger('domain/video/platform/usePlatformPlayback')

/** Within this time after a pause, an app that leaves the screen is hidden, in milliseconds. */
const leavingTime = 1000

/** Plays an address in our own video element. */
export function usePlatformPlayback(
  video: HTMLVideoElement,
  props: { start: VideoStart; awaitsNext?: boolean },
  emit: Emit,
) {
  let engine: VideoEngine
  /** The page has been told that the video is over. */
  let isOver = false
  const leaving = useTimer()

  const playback = reactive({
    isPlaying: false,
    /** Paused by somebody, not by the browser because the app is in the background. */
    isPaused: false,
    loading: true,
    isWaiting: false,
    hasFailed: false,
    currentTime: 0,
    totalTime: 0,
    buffering: 0,
    rates: [0.5, 0.8, 1, 1.25, 1.5, 2],
    rate: 1,
    qualities: computed(() => props.start.definitions.map(({ label }) => label)),
    currentQuality: computed(() =>
      props.start.definitions.findIndex(({ playURL }) => playURL === props.start.videoUrl),
    ),
    start() {
      // `totalTime` belongs to the former video until this one has reported its own.
      if (!(playback.currentTime >= video.duration)) playback.play()
      // Not every browser reports the end of a paused video that was dragged there.
      else if (!isOver) ended()
      else if (!props.awaitsNext) playback.seek(0)
    },
    play() {
      if (playback.hasFailed) return load(playback.currentTime)
      playback.isPlaying = true
      playback.isPaused = false
      engine.play()
    },
    pause() {
      playback.isPlaying = false
      playback.isPaused = true
      engine.pause()
    },
    dragStart: () => void (isIos() && playback.pause()),
    seek(seconds: number) {
      // For the pages, position 0 means "never played", so a new start is second 1.
      playback.currentTime = Math.max(seconds, 1)
      engine.seek(playback.currentTime)
      const goesOn = isOver || isIos()
      isOver = false
      if (seconds <= 0) playback.play()
      else if (goesOn) playback.start()
    },
    async fetchAhead(url: string) {
      engine.load(url, { autoplay: false })
      await hasAsked(video)
    },
    setRate(rate: number) {
      playback.rate = rate
      engine.setRate(rate)
    },
    chooseRate(rate: number) {
      playback.setRate(rate)
      emit('onSpeed', rate)
    },
    chooseQuality: (index: number) => emit('onDefinition', props.start.definitions[index]!),
  })

  function timeupdate(detail: VideoTime) {
    Object.assign(playback, { currentTime: detail.currentTime, totalTime: detail.duration })
    emit('timeupdate', { detail })
  }

  function ended() {
    const { totalTime } = playback
    playback.isPlaying = false
    if (isOver) return
    isOver = true
    // The last position that the browser reported may lie before the end.
    if (totalTime) timeupdate({ currentTime: totalTime, duration: totalTime })
    emit('ended')
  }

  /**
   * A browser pauses the video when the app leaves the screen. If the app is still there a moment
   * later, somebody has paused it, perhaps with their headphones.
   */
  function findPauser() {
    const { isPlaying, hasFailed } = playback
    if (!isPlaying && !hasFailed && !isOver && !document.hidden) playback.isPaused = true
  }

  function load(from: number) {
    const { videoUrl } = props.start
    isOver = false
    if (!videoUrl) return playback.pause()
    engine.load(playableSource(videoUrl), { from })
    Object.assign(playback, { isPlaying: true, isPaused: false, hasFailed: false })
    Object.assign(playback, { currentTime: from, buffering: 0 })
  }

  onMounted(() => {
    engine = createVideoEngine(video, {
      play() {
        isOver = false
        Object.assign(playback, { isPlaying: true, isPaused: false, loading: false })
        emit('play')
      },
      pause() {
        playback.isPlaying = !video.paused
        emit('pause')
        leaving.restart(leavingTime, findPauser)
      },
      ended,
      loadedmetadata(duration) {
        playback.totalTime = Number.isFinite(duration) ? duration : 0
        emit('loadedmetadata', { detail: { duration } })
      },
      timeupdate,
      buffered: (seconds) => (playback.buffering = seconds),
      waiting: (isWaiting) => (playback.isWaiting = isWaiting),
      refused: () => (playback.isPlaying = false),
      error(reason) {
        log.warn(reason)
        Object.assign(playback, { isPlaying: false, hasFailed: true })
        emit('error', reason)
      },
    })
    watch(() => browserLevels.Volume, engine.setVolume, { immediate: true })
    watch(
      () => props.start,
      ({ videoUrl, initialTime }, former) => {
        if (videoUrl !== former?.videoUrl) return load(initialTime)
        playback.play()
        playback.seek(initialTime)
      },
      { immediate: true },
    )
  })
  onBeforeUnmount(() => engine?.destroy())

  return playback
}
