import { isFetching, stopFetching } from './headStart'
import { attachList, sourceOf, type Source } from './source'

interface EngineListeners {
  /** Called whenever a paused video starts to play, but not after a seek or a stall. */
  play?(): void
  pause?(): void
  ended?(): void
  loadedmetadata?(duration: number): void
  timeupdate?(time: { currentTime: number; duration: number }): void
  /** How far the video has been loaded, in seconds. */
  buffered?(seconds: number): void
  waiting?(isWaiting: boolean): void
  /** The browser needs a tap before it plays sound. */
  refused?(): void
  error?(reason: string): void
}

/**
 * Opens something without an address of its own, such as a saved file. It is closed when the signal
 * aborts.
 */
export type OpenSource = (signal: AbortSignal) => Promise<Source>

const SOURCE_NOT_SUPPORTED = 4

/** In seconds. The definitions of a video may differ in length by less than that. */
const unevenness = 1

/**
 * Drives the video element of every player. It needs no framework, so plain web pages use it too.
 */
export function createVideoEngine(video: HTMLVideoElement, on: EngineListeners) {
  const life = new AbortController()
  let loading = new AbortController()
  let tryAsList: (() => void) | undefined
  let isAttached = false
  let wantsPlay = false
  let isPlaying = false
  /** The listeners have been told that the video is over. */
  let isOver = false
  /** Where to seek as soon as the video's length is known. */
  let startAt = 0
  let volume = 1

  const hasMetadata = () => isAttached && video.readyState >= video.HAVE_METADATA
  const listen = (name: keyof HTMLMediaElementEventMap, listener: () => void) =>
    video.addEventListener(name, listener, { signal: life.signal })

  function paused() {
    if (!isPlaying) return
    isPlaying = false
    on.pause?.()
  }

  function ended() {
    wantsPlay = isPlaying = false
    if (isOver) return
    isOver = true
    on.ended?.()
  }

  function failed(reason: string) {
    pause()
    paused()
    on.error?.(reason)
  }

  listen('loadedmetadata', () => {
    tryAsList = undefined
    video.volume = volume
    // A position beyond the end comes from a longer video, which this one has replaced.
    if (startAt > video.duration + unevenness) startAt = 0
    if (startAt > 0) video.currentTime = startAt
    on.loadedmetadata?.(video.duration)
  })
  listen('timeupdate', () => {
    // A video that is still loading reports 0, which would overwrite the learner's position.
    const { currentTime, duration } = video
    if (!hasMetadata() || !Number.isFinite(duration)) return
    // WebKit reloads the video when the learner returns to the page.
    startAt = currentTime
    on.timeupdate?.({ currentTime, duration })
  })
  listen('playing', () => {
    if (isPlaying || video.paused) return
    isPlaying = true
    isOver = false
    on.play?.()
  })
  listen('pause', () => {
    // If a video is paused in its last moment, it may never report its end, and would start again.
    if (isPlaying && video.currentTime >= video.duration) ended()
    else paused()
  })
  listen('ended', ended)
  // A short video is completely loaded before its length is known, and reports no further progress.
  for (const name of ['progress', 'canplay'] as const)
    listen(name, () => on.buffered?.(bufferedUntil(video)))
  listen('waiting', () => on.waiting?.(true))
  listen('canplay', () => on.waiting?.(false))
  listen('error', () => {
    if (video.error?.code === SOURCE_NOT_SUPPORTED && tryAsList) tryAsList()
    else failed(video.error?.message || 'The video cannot be played')
  })

  async function attach({ url, isList }: Source, signal: AbortSignal) {
    function unreadable() {
      video.src = url
      if (wantsPlay) play()
    }
    const byLibrary = isList && (await attachList(video, url, { signal, failed, unreadable }))
    if (signal.aborted) return
    if (!byLibrary && !isFetching(video, url)) video.src = url
    // Some hosts serve lists under addresses that do not show it. Of a saved file we know it.
    const isCertain = isList || url.startsWith('blob:')
    tryAsList = isCertain ? undefined : () => begin(async () => ({ url, isList: true }))
    isAttached = true
    if (wantsPlay) play()
  }

  function begin(source: string | OpenSource) {
    unload({ keepsRequest: typeof source === 'string' && isFetching(video, source) })
    const { signal } = loading
    const attached =
      typeof source === 'string'
        ? attach(sourceOf(source), signal)
        : source(signal).then((opened) => attach(opened, signal))
    attached.catch((error) => signal.aborted || failed(String(error)))
  }

  function unload({ keepsRequest = false } = {}) {
    loading.abort()
    loading = new AbortController()
    isAttached = false
    tryAsList = undefined
    if (!keepsRequest) stopFetching(video)
  }

  function play() {
    wantsPlay = true
    // The video has ended and is about to report that. Playing would start it again.
    if (!isAttached || (isPlaying && video.ended)) return
    // Any other rejection comes from a pause or a new address, or is also reported as an error.
    video.play().catch(({ name }: DOMException) => {
      if (name !== 'NotAllowedError') return
      wantsPlay = false
      on.refused?.()
    })
  }

  function pause() {
    wantsPlay = false
    video.pause()
  }

  video.playsInline = true
  video.preload = 'auto'

  return {
    play,
    pause,
    load(source: string | OpenSource, { from = 0, autoplay = true } = {}) {
      paused()
      startAt = from
      wantsPlay = autoplay
      isOver = false
      on.waiting?.(true)
      begin(source)
    },
    seek(seconds: number) {
      startAt = seconds
      isOver = false
      if (hasMetadata()) video.currentTime = seconds
    },
    setRate(rate: number) {
      // Every new address starts at the default speed.
      video.playbackRate = video.defaultPlaybackRate = rate
    },
    setVolume(level: number) {
      video.volume = volume = level
    },
    destroy() {
      life.abort()
      unload()
    },
  }
}

export type VideoEngine = ReturnType<typeof createVideoEngine>

function bufferedUntil({ buffered, currentTime }: HTMLVideoElement) {
  for (let place = buffered.length - 1; place >= 0; place--)
    if (buffered.start(place) <= currentTime) return buffered.end(place)
  return 0
}
