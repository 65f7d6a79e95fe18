import { logger } from '@/util/logger'

const log = logger('start/keepAppOnPhone')

/** The pictures of the first page come first. */
const headStart = 3000

/** Starts the service worker, which fetches the whole app. A development server has none. */
export function keepAppOnPhone() {
  if (!import.meta.env.PROD) return
  setTimeout(async () => {
    try {
      const worker = await navigator.serviceWorker?.register(`${import.meta.env.BASE_URL}sw.js`)
      if (worker) askForNewerVersions(worker)
    } catch (error) {
      log.warn('The app will not start without a network', error)
    }
  }, headStart)
}

const askEvery = 15 * 60_000

/** The browser asks at every start, but some windows are left and returned to for weeks. */
function askForNewerVersions(worker: ServiceWorkerRegistration) {
  let askedAt = Date.now()
  document.addEventListener('visibilitychange', () => {
    if (document.visibilityState !== 'visible' || Date.now() - askedAt < askEvery) return
    askedAt = Date.now()
    worker.update().catch(() => (askedAt = 0))
  })
}
