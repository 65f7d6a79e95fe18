/**
 * How many seconds of a list to keep behind the learner, and to load ahead. By itself, hls.js keeps
 * everything, until the phone closes the app.
 */
const held = 60

/** What the video element or hls.js plays. */
export interface Source {
  url: string
  /** Whether it is an HLS list. The address may not show that. */
  isList: boolean
}

export const sourceOf = (url: string): Source => ({ url, isList: /\.m3u8($|[?#])/i.test(url) })

interface ListEvents {
  signal: AbortSignal
  failed: (reason: string) => void
  /** The list's host lets no page read it. A browser that plays lists by itself needs no leave. */
  unreadable: () => void
}

/**
 * Plays a list through hls.js until the signal aborts. Resolves with false if the browser lacks
 * what hls.js needs. The library is large, so it is loaded only for a list.
 */
export async function attachList(
  video: HTMLVideoElement,
  url: string,
  { signal, failed, unreadable }: ListEvents,
) {
  if (!('MediaSource' in window || 'ManagedMediaSource' in window)) return false
  const { default: Hls } = await import('hls.js/light')
  if (signal.aborted || !Hls.isSupported()) return false
  const hls = new Hls({ backBufferLength: held, maxMaxBufferLength: held })
  signal.addEventListener('abort', () => hls.destroy())
  hls.on(Hls.Events.ERROR, (_, { fatal, details, response }) => {
    if (!fatal) return
    if (response?.code === 0 && video.readyState === video.HAVE_NOTHING) {
      hls.destroy()
      return unreadable()
    }
    const tell = () => failed(details)
    // What has been loaded plays on, and the line may be back by its end.
    if (video.readyState < video.HAVE_FUTURE_DATA) tell()
    else video.addEventListener('waiting', tell, { once: true, signal })
  })
  hls.loadSource(url)
  hls.attachMedia(video)
  return true
}
