/*
 * A video element sends its request only once the browser has nothing else to do. A page that lets
 * it ask first, and draws afterwards, draws while the video is on its way.
 */

/** For a browser that loads nothing before a tap. */
const longestWait = 50

export const hasAsked = (video: HTMLVideoElement) =>
  new Promise<unknown>((resolve) => {
    video.addEventListener('loadstart', resolve, { once: true })
    setTimeout(resolve, longestWait)
  })

/** A browser reads its own styles for videos when it meets the first one. That can be done ahead. */
export function prepareForVideo() {
  const video = document.body.appendChild(document.createElement('video'))
  getComputedStyle(video).getPropertyValue('display')
  video.remove()
}

/** For a player that is yet to be drawn. */
export async function elementFetching(url: string) {
  const video = Object.assign(document.createElement('video'), { preload: 'auto', src: url })
  await hasAsked(video)
  return video
}

/** An element goes on fetching its address also when nobody shows it. */
export function stopFetching(video: HTMLVideoElement) {
  if (!video.hasAttribute('src')) return
  video.removeAttribute('src')
  video.load()
}

/** It has asked for this address, and has had no answer yet. */
export const isFetching = (video: HTMLVideoElement, url: string) =>
  video.getAttribute('src') === url && video.readyState === video.HAVE_NOTHING && !video.error
