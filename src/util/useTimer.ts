import { getCurrentScope, onScopeDispose } from 'vue'

/** A single timer, which stops with its component or page. */
export function useTimer() {
  let running: ReturnType<typeof setTimeout> | undefined
  const scope = getCurrentScope()

  function cancel() {
    clearTimeout(running)
    running = undefined
  }
  /** Does nothing while the timer is already running. */
  function start(milliseconds: number, act: () => void) {
    // An answer may come after the page has closed, and ask for another turn.
    if (scope?.active === false) return
    running ??= setTimeout(() => {
      running = undefined
      act()
    }, milliseconds)
  }
  function restart(milliseconds: number, act: () => void) {
    cancel()
    start(milliseconds, act)
  }

  onScopeDispose(cancel)
  return { start, restart, cancel, isRunning: () => running !== undefined }
}
