import { logger } from '@/util/logger'
import { plugin } from '../plugins'

const log = logger('platform/screen/keepScreenOn')

let callers = 0

/** Where a browser cannot keep the screen on, perhaps the phone's shell can. */
function askShell(change: 1 | -1) {
  callers += change
  plugin('screen')?.keepAwake?.(callers > 0)
}

/** Keeps the screen on until the returned function is called. Each caller holds its own lock. */
export function keepScreenOn(): () => void {
  const end = new AbortController()
  const { signal } = end
  let held: Promise<WakeLockSentinel | void> | undefined

  const release = () => void held?.then((lock) => lock?.release())
  // The system releases the lock whenever the app is hidden.
  function ask() {
    if (document.hidden) return
    release()
    held = navigator.wakeLock?.request('screen').catch((error) => {
      log.info('No wake lock', error)
      // An iPhone only grants it shortly after a tap.
      addEventListener('click', ask, { signal, once: true, capture: true })
    })
  }

  ask()
  askShell(1)
  document.addEventListener('visibilitychange', ask, { signal })
  return () => {
    end.abort()
    askShell(-1)
    release()
  }
}
