import { onScopeDispose } from 'vue'

/** A single timer, which stops with its component or page. */
export function useTimer() {
  let running: ReturnType<typeof setTimeout> | undefined

  function cancel() {
    clearTimeout(running)
    running = undefined
  }
  /** Does nothing while the timer is already running. */
  function start(milliseconds: number, act: () => void) {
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
