/*
 * A video element sends its request only when the browser is idle. If a page waits for that before
 * it draws, it draws while the video is loading.
 */

/** For a browser that loads nothing before a tap. */
const longestWait = 50

export const hasAsked = (video: HTMLVideoElement) =>
  new Promise<unknown>((resolve) => {
    video.addEventListener('loadstart', resolve, { once: true })
    setTimeout(resolve, longestWait)
  })

/**
 * A browser loads its own styles for videos when it meets the first one. That can be done in
 * advance.
 */
export function prepareForVideo() {
  const video = document.body.appendChild(document.createElement('video'))
  getComputedStyle(video).getPropertyValue('display')
  video.remove()
}

/** For a player that has not been drawn yet. */
export async function elementFetching(url: string) {
  const video = Object.assign(document.createElement('video'), { preload: 'auto', src: url })
  await hasAsked(video)
  return video
}

/** An element keeps loading its address even when it is not on a page. */
export function stopFetching(video: HTMLVideoElement) {
  if (!video.hasAttribute('src')) return
  video.removeAttribute('src')
  video.load()
}

/** Whether it has requested this address and has no answer yet. */
export const isFetching = (video: HTMLVideoElement, url: string) =>
  video.getAttribute('src') === url && video.readyState === video.HAVE_NOTHING && !video.error
