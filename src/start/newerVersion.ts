import { getCurrentPages, topPage } from '@/platform/pages'
import { launch } from '@/platform/pages/launchAddress'
import { launchArguments } from '@/platform/runtime'
import { useRootStore } from '@/store'
import { useShopStore } from '@/store/shop'

const minute = 60_000
const askEvery = 15 * minute
/** Whoever returns after that finds a tab as a start would show it. */
const longAway = 60 * minute

/** What was found since this window has started: a start takes what has come by then. */
let found: ServiceWorker | null = null
let leftAt = Infinity

/** The browser asks at every start, but some windows are left and returned to for weeks. */
export function lookForNewerVersions(worker: ServiceWorkerRegistration) {
  found = worker.installing
  worker.addEventListener('updatefound', () => (found = worker.installing))
  let askedAt = Date.now()
  document.addEventListener('visibilitychange', () => {
    if (document.visibilityState !== 'visible') return void (leftAt = Date.now())
    if (Date.now() - askedAt < askEvery) return
    askedAt = Date.now()
    worker.update().catch(() => (askedAt = 0))
  })
}

/** At a return: starts the window anew where a newer version waits and nothing can be lost by it. */
export function startsNewerVersion() {
  const isReady = found?.state === 'installed' && navigator.onLine
  if (!isReady || Date.now() - leftAt < longAway || !showsPlainTab() || isInUse()) return false
  location.reload()
  return true
}

/** Nothing lies over it, and nothing can have been typed into it or play in it. */
function showsPlainTab() {
  if (getCurrentPages().length > 1 || !topPage()?.definition.tab) return false
  const others = document.querySelectorAll('input, textarea, video, audio, iframe, .van-popup')
  return [...others].every((element) => element.getClientRects().length === 0)
}

/** What this window alone knows: how it was opened, who has led the learner here, a download. */
const isInUse = () =>
  Object.keys(launch.query).length > 0 ||
  Boolean(launchArguments() || useShopStore().spread || useRootStore().isDownloading)
