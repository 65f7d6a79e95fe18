/** What the element or hls.js is given. */
export interface Source {
  url: string
  /** An HLS list, which an address need not show. */
  isList: boolean
}

export const sourceOf = (url: string): Source => ({ url, isList: /\.m3u8($|[?#])/i.test(url) })

/**
 * Plays a list through hls.js until the signal ends it. False where the browser gives hls.js
 * nothing to work with. The library is large, so only a list fetches it.
 */
export async function attachList(
  video: HTMLVideoElement,
  url: string,
  { signal, failed }: { signal: AbortSignal; failed: (reason: string) => void },
) {
  if (!('MediaSource' in window || 'ManagedMediaSource' in window)) return false
  const { default: Hls } = await import('hls.js/light')
  if (signal.aborted || !Hls.isSupported()) return false
  const hls = new Hls()
  signal.addEventListener('abort', () => hls.destroy())
  hls.on(Hls.Events.ERROR, (_, { fatal, details }) => fatal && failed(details))
  hls.loadSource(url)
  hls.attachMedia(video)
  return true
}
