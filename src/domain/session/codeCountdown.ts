import { onScopeDispose, ref } from 'vue'

const seconds = 60
const idle = '获取验证码'

/**
 * The button that sends a code by SMS: `disabled` and counting for a while after each one. `last` is
 * the last number that shows before another code can be asked for.
 */
export function useCodeCountdown({ last = 1 }: { last?: 0 | 1 } = {}) {
  const times = ref(seconds)
  const disabled = ref(false)
  const text = ref(idle)
  let ticking: ReturnType<typeof setInterval> | undefined

  function end(shown: string) {
    clearInterval(ticking)
    times.value = seconds
    disabled.value = false
    text.value = shown
  }

  /** Starts counting once a code is under way. Does nothing while it runs. */
  function sendCode() {
    if (disabled.value) return
    disabled.value = true
    // By the clock, since timers stand still while the app is in the background.
    const started = Date.now()
    ticking = setInterval(() => {
      const left = seconds - Math.round((Date.now() - started) / 1000)
      if (left < last) return end('重新获取')
      times.value = left
      text.value = `剩余 ${left}s`
    }, 1000)
  }

  /** Lets the next code be asked for at once, as if none had been sent. */
  const reset = () => end(idle)

  onScopeDispose(() => clearInterval(ticking))
  return { times, disabled, text, sendCode, reset }
}
