import { isFetching, stopFetching } from './headStart'
import { attachList, sourceOf, type Source } from './source'

interface EngineListeners {
  /** Once for each change from paused to playing, not after a seek or a stall. */
  play?(): void
  pause?(): void
  ended?(): void
  loadedmetadata?(duration: number): void
  timeupdate?(time: { currentTime: number; duration: number }): void
  /** The second up to which the video has come. */
  buffered?(seconds: number): void
  waiting?(isWaiting: boolean): void
  /** The browser wants a tap before it makes a sound. */
  refused?(): void
  error?(reason: string): void
}

/** Opens what has no address of its own, such as a saved file. It is let go when the signal ends. */
export type OpenSource = (signal: AbortSignal) => Promise<Source>

const SOURCE_NOT_SUPPORTED = 4

/** In seconds. By less than that the definitions of a video differ in length. */
const unevenness = 1

/** Drives one video element for every player. It knows no framework: plain web pages use it too. */
export function createVideoEngine(video: HTMLVideoElement, on: EngineListeners) {
  const life = new AbortController()
  let loading = new AbortController()
  let tryAsList: (() => void) | undefined
  let isAttached = false
  let wantsPlay = false
  let isPlaying = false
  /** Its end has been told. */
  let isOver = false
  /** Where to go as soon as the video's length is known. */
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
    // A place beyond the end was reached in a longer video, for which this one has come since.
    if (startAt > video.duration + unevenness) startAt = 0
    if (startAt > 0) video.currentTime = startAt
    on.loadedmetadata?.(video.duration)
  })
  listen('timeupdate', () => {
    // A video that is being set up says 0, which would overwrite the learner's position.
    const { currentTime, duration } = video
    if (!hasMetadata() || !Number.isFinite(duration)) return
    // WebKit loads the video anew when a page that was left comes back.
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
    // Paused in its last moment, a video may never say that it is over, and would begin anew.
    if (isPlaying && video.currentTime >= video.duration) ended()
    else paused()
  })
  listen('ended', ended)
  // A short video has come whole before its length is known, and tells of no more progress.
  for (const name of ['progress', 'canplay'] as const)
    listen(name, () => on.buffered?.(bufferedUntil(video)))
  listen('waiting', () => on.waiting?.(true))
  listen('canplay', () => on.waiting?.(false))
  listen('error', () => {
    if (video.error?.code === SOURCE_NOT_SUPPORTED && tryAsList) tryAsList()
    else failed(video.error?.message || 'The video cannot be played')
  })

  async function attach({ url, isList }: Source, signal: AbortSignal) {
    const byLibrary = isList && (await attachList(video, url, { signal, failed }))
    if (signal.aborted) return
    if (!byLibrary && !isFetching(video, url)) video.src = url
    // Some hosts serve lists under addresses that do not say so.
    tryAsList = isList ? undefined : () => begin(async () => ({ url, isList: true }))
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
    // The browser would begin a video anew of whose end it is about to tell.
    if (!isAttached || (isPlaying && video.ended)) return
    // Any other rejection is a pause or a new address that came first, or is told as an error.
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
      // Every new address starts at the default rate.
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
