import { getCurrentPages, topPage } from '@/platform/pages'
import { launch } from '@/platform/pages/launchAddress'
import { launchArguments } from '@/platform/runtime'
import { useRootStore } from '@/store'

const minute = 60_000
const askEvery = 15 * minute
/** After this time away, learners find a tab just as a new start would show it. */
const longAway = 60 * minute

/** A version that was found since this window started. The start itself used everything older. */
let found: ServiceWorker | null = null
let leftAt = Infinity

/** The browser checks for a new version at every start, but some windows stay open for weeks. */
export async function lookForNewerVersions(worker: ServiceWorkerRegistration) {
  found = worker.installing
  worker.addEventListener('updatefound', () => (found = worker.installing))
  let askedAt = Date.now()
  document.addEventListener('visibilitychange', () => {
    if (document.visibilityState !== 'visible') return void (leftAt = Date.now())
    if (Date.now() - askedAt < askEvery) return
    askedAt = Date.now()
    worker.update().catch(() => (askedAt = 0))
  })
  // The browser checks too, right after the page, and may have stored a newer version by now.
  if (worker.waiting && (await isOutdated())) found ??= worker.waiting
}

/** Whether the next start will begin with another script than this window. */
async function isOutdated() {
  const page = await caches.match(import.meta.env.BASE_URL).then((file) => file?.text())
  const script = document.querySelector('script[type=module]')!.getAttribute('src')!
  return page?.includes(script) === false
}

/** Reloads the window at a return to it, if a new version is ready and nothing can get lost. */
export function startsNewerVersion() {
  const isReady = found?.state === 'installed' && navigator.onLine
  if (!isReady || Date.now() - leftAt < longAway || !showsPlainTab() || isInUse()) return false
  location.reload()
  return true
}

/** Whether there is only a tab, without anything on top, anything typed or anything playing. */
function showsPlainTab() {
  if (getCurrentPages().length > 1 || !topPage()?.definition.tab) return false
  const others = document.querySelectorAll('input, textarea, video, audio, iframe, .van-popup')
  return [...others].every((element) => element.getClientRects().length === 0)
}

/** Only this window knows how it was opened, and its running download. */
const isInUse = () =>
  Object.keys(launch.query).length > 0 || Boolean(launchArguments() || useRootStore().isDownloading)
