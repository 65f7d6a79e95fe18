import { logger } from '@/util/logger'

const log = logger('platform/screen/keepScreenOn')

/** Keeps the screen on until the returned function is called. Each caller holds its own lock. */
export function keepScreenOn(): () => void {
  let held: Promise<WakeLockSentinel | void> | undefined

  const release = () => void held?.then((lock) => lock?.release())
  // The system releases the lock whenever the app is hidden.
  function ask() {
    if (document.hidden) return
    release()
    held = navigator.wakeLock?.request('screen').catch((error) => log.info('No wake lock', error))
  }

  ask()
  document.addEventListener('visibilitychange', ask)
  return () => {
    document.removeEventListener('visibilitychange', ask)
    release()
  }
}
