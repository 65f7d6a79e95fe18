import { logger } from '@/util/logger'
import { lookForNewerVersions } from './newerVersion'

const log = logger('start/keepAppOnPhone')

/** The pictures of the first page come first. */
const headStart = 3000

/** Starts the service worker, which downloads the whole app. A development server has none. */
export function keepAppOnPhone() {
  if (!import.meta.env.PROD) return
  setTimeout(async () => {
    try {
      const worker = await navigator.serviceWorker?.register(`${import.meta.env.BASE_URL}sw.js`)
      if (worker) await lookForNewerVersions(worker)
    } catch (error) {
      log.warn('The app will not start without a network', error)
    }
  }, headStart)
}
