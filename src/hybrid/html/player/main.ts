/*
 * Connects the calls of the host to one playing session at a time. The page asks for the video
 * every second until the host calls `init`, which ends any earlier session and starts a new one:
 * with the page's own player if there is a source address, or else with the vendor's. Without a
 * session, `pause`, `play` and `seek` do nothing.
 */
import { byId, onTap } from '@/hybrid/shared/dom'
import { postToApp } from '@/hybrid/shared/postToApp'
import { queryValue } from '@/hybrid/shared/query'
import { decoded } from '@/util/decoded'
import { ownPlayer } from './ownPlayer'
import { startSession } from './session'
import type { PlayerData } from './types'
import { loadVendor, vendorPlayer } from './vendorPlayer'

const area = byId('player')
const screen = {
  playing: () => (byId('mask').hidden = true),
  failed: () => (byId('failure').hidden = false),
}
const asking = setInterval(() => postToApp({ action: 'videoInit' }), 1000)
let session: ReturnType<typeof startSession> | undefined
/** Counts the calls of `stop`. While the vendor's script loads, the host may stop the video. */
let stops = 0

/**
 * The picture stays hidden until it has loaded, so an empty or broken address shows nothing.
 */
function showOnceLoaded(id: string, address: string) {
  const picture = byId<HTMLImageElement>(id)
  picture.addEventListener('load', () => (picture.hidden = false))
  picture.hidden = true
  if (address) picture.src = address
}

function stop() {
  stops++
  session?.stop()
  session = undefined
}

async function init({ cover = '', time, sourceUrl, playAuth }: PlayerData) {
  clearInterval(asking)
  stop()
  byId('failure').hidden = true
  showOnceLoaded('cover', cover)
  // A missing or unreadable `time` gives NaN, which falls through like 0. The address then
  // decides, and without it the video starts at 0.
  const startSecond = Number(time) || Number(queryValue('initialTime')) || 0
  if (sourceUrl) {
    session = startSession((on) => ownPlayer(area, sourceUrl, cover, on), startSecond, screen)
    return
  }

  // Copy the count only after the `stop` above has raised it. If it is 1 here and the host calls
  // `stop` or `init` during the load, it is 2 afterwards, and this call gives up.
  const stopsBefore = stops
  const vendor = await loadVendor()
  if (stops !== stopsBefore) return
  const video = { videoId: queryValue('videoId'), playAuth, cover, startSecond }
  if (!vendor) screen.failed()
  else session = startSession((on) => vendorPlayer(vendor, area, video, on), startSecond, screen)
}

showOnceLoaded('logo', decoded(queryValue('logoVideo')))
onTap('back', () => postToApp({ action: 'back' }))

// The functions that the host calls through its web view.
Object.assign(window, {
  init,
  stop,
  pause: () => session?.pause(),
  play: () => session?.play(),
  seek: (seconds: number | string) => session?.seek(Number(seconds) || 0),
})
