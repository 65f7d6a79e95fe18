import { onScopeDispose } from 'vue'

/** One wait at a time, which ends with the component or page that began it. */
export function useTimer() {
  let running: ReturnType<typeof setTimeout> | undefined

  function cancel() {
    clearTimeout(running)
    running = undefined
  }
  /** A wait that is already running goes on, and this one is dropped. */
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
