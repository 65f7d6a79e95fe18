import { computed, onScopeDispose, reactive, shallowRef, watch } from 'vue'
import type { CCDefinition, CCViewEvents } from '@/platform/vendors/ccView'
import { isIos } from '@/platform/system'
import { toast } from '@/platform/feedback'
import type { Emit, VideoStart } from '../types'
import type { CallView } from './nativeView'
import { useRecordTime } from './recordTime'
import { useMedia } from './useMedia'

export interface CCVideo {
  awaitsNext?: boolean
  start: Pick<VideoStart, 'initialTime'>
  videoId: string
  userId: string
  apiKey: string
  /** A chapter of a task course that is watched for the first time, so nothing may be skipped. */
  isTask: boolean
  /** The furthest second of earlier visits. */
  reached: number
}

/** A lead of two polls does not count as skipping yet. */
const allowedLead = (rate: number) => 2 * Math.max(rate, 1)

/** Plays a video on the vendor's view, which reports its position only when asked. */
export function useCCPlayback(call: CallView, video: CCVideo, emit: Emit, onSeek: () => void) {
  const videoQualities = shallowRef<CCDefinition[]>([])
  const recordTime = useRecordTime(seek)
  const media = useMedia(call, () => recordTime.prepareFrom(playback.currentTime))
  /** The page has been told that the video is over. */
  let isOver = false
  /** In a task, the furthest second to which the learner may seek. */
  let newestTime = 0
  /** How many polls in a row returned the same position. */
  let repeats = 0
  let poll: ReturnType<typeof setInterval> | undefined

  const playback = reactive({
    isPlaying: false,
    /** Paused by somebody, not stopped by a failure. */
    isPaused: false,
    loading: true,
    hasFailed: false,
    currentTime: 0,
    totalTime: 0,
    buffering: 0,
    rates: [0.5, 0.8, 1, 1.2, 1.5, 2],
    rate: 1,
    qualities: computed((): string[] =>
      video.isTask || !media.isVideoMode ? [] : videoQualities.value.map(({ desp }) => desp),
    ),
    currentQuality: 0,
    start() {
      if (!isFinished()) playback.play()
      // A paused video that was dragged to its end.
      else if (!isOver) events.onCompletion()
      else if (!video.awaitsNext) playback.play()
    },
    play() {
      isOver = playback.isPaused = false
      if (playback.hasFailed) return initPlay()
      if (isFinished()) playback.seek(0)
      playback.isPlaying = true
      if (!playback.loading) startPoll()
      call('start')
    },
    pause() {
      call('pause')
      Object.assign(playback, { isPlaying: false, isPaused: true })
    },
    stop() {
      call('stop')
      Object.assign(playback, { isPlaying: false, isPaused: true })
    },
    seek(seconds: number) {
      if (video.isTask && seconds > newestTime) return
      playback.currentTime = seconds
      recordTime.keep(seconds)
      seek(seconds)
      const goesOn = isOver
      isOver = false
      if (goesOn) playback.start()
    },
    /** The page itself may seek, even in a task. */
    seekTo(seconds: number) {
      recordTime.keep(seconds)
      if (!seek(seconds)) return
      playback.currentTime = seconds
      newestTime = Math.max(newestTime, seconds)
    },
    chooseRate(rate: number) {
      playback.rate = rate
      call('setSpeed', rate)
    },
    chooseQuality(index: number) {
      playback.loading = true
      playback.currentQuality = index
      recordTime.prepareFrom(playback.currentTime)
      call('setDefinition', videoQualities.value[index]!)
    },
  })

  const isFinished = (): boolean =>
    playback.totalTime > 0 && playback.currentTime === playback.totalTime

  function seek(seconds: number) {
    if (playback.totalTime && seconds > playback.totalTime) return false
    onSeek()
    call('seekTo', Math.floor(seconds))
    return true
  }

  const emitTime = (currentTime: number) =>
    emit('timeupdate', { detail: { currentTime, duration: playback.totalTime } })
  const report = (currentTime: number) => emitTime((playback.currentTime = currentTime))

  function positionCame(position: number) {
    if (!poll || recordTime.isAwaited()) return
    if (position === playback.currentTime) return positionRepeated(position)
    repeats = 0
    if (video.isTask && position > newestTime + allowedLead(playback.rate))
      return void seek(newestTime)
    if (video.isTask) newestTime = Math.max(newestTime, position)
    report(position)
  }

  /**
   * The pages count study time by these reports, so a video that stands still sends none. But a
   * view that reports whole seconds also repeats itself while a slow video moves on to the next
   * one.
   */
  function positionRepeated(position: number) {
    if (!playback.isPlaying || playback.loading || !Number.isInteger(position)) return
    const since = ++repeats * playback.rate
    if (since < 1 && !isFinished()) emitTime(position + since)
  }

  const startPoll = () =>
    (poll ??= setInterval(() => call('getCurrentPosition', positionCame), 1000))
  function stopPoll() {
    clearInterval(poll)
    poll = undefined
  }

  function initPlay({ isPaused = false } = {}) {
    const { videoId, userId, apiKey } = video
    recordTime.prepareFrom(playback.currentTime)
    if (!call('setAutoPlay', !isPaused)) return
    Object.assign(playback, { isPlaying: !isPaused, isPaused, loading: true, hasFailed: false })
    media.keepAspect()
    call('setVideoPlayInfo', { videoId, userId, apiKey, verificationCode: '' }, () => {})
  }

  function reset() {
    if (!isIos()) call('stop')
    recordTime.forget()
    stopPoll()
    isOver = false
    Object.assign(playback, { currentTime: 0, totalTime: 0, buffering: 0, currentQuality: 0 })
    initPlay()
    aim()
  }

  /** The view seeks to the video's position once it has loaded. */
  function aim() {
    newestTime = Math.max(video.start.initialTime, video.reached)
    recordTime.keep(video.start.initialTime)
  }
  aim()

  function reconnect() {
    // Neither a finished video nor a phone in a pocket may start playing by itself.
    if (isFinished() || (document.hidden && !playback.isPlaying)) return
    const { isPaused } = playback
    if (isIos()) return void (isPaused || playback.play())
    call('stop')
    initPlay({ isPaused })
  }

  const events = {
    onPrepared() {
      playback.loading = false
      media.prepared()
      call('getDefinitions', (found) => found.length > 0 && (videoQualities.value = found))
      call('getDuration', (seconds) => seconds && (playback.totalTime = Math.floor(seconds)))
      startPoll()
      recordTime.prepared()
      call('setSpeed', playback.rate)
      call(playback.isPlaying ? 'start' : 'pause')
    },
    onCompletion() {
      Object.assign(playback, { isPlaying: false, loading: false })
      stopPoll()
      report(playback.totalTime)
      isOver = true
      emit('ended')
    },
    onBufferingUpdate: ({ detail }) =>
      detail.duration && (playback.buffering = Math.floor(detail.duration)),
    onBufferingStart: () => (playback.loading = true),
    onBufferingEnd() {
      playback.loading = false
      startPoll()
      if (playback.isPlaying) call('start')
    },
    onPlayError(reason) {
      Object.assign(playback, { isPlaying: false, hasFailed: true })
      toast(reason)
      emit('error', reason)
    },
    onPlayMode: ({ detail }) => (media.hasMediaMode = detail.playmode === 0),
  } satisfies Partial<CCViewEvents>

  watch(
    () => playback.isPlaying,
    (isPlaying) => emit(isPlaying ? 'play' : 'pause'),
  )
  watch([() => video.videoId, () => video.start], ([videoId], [former]) => {
    if (videoId !== former) return reset()
    playback.play()
    playback.seekTo(video.start.initialTime)
  })
  addEventListener('online', reconnect)
  onScopeDispose(() => {
    removeEventListener('online', reconnect)
    stopPoll()
  })

  return { playback, media, events, initPlay }
}
