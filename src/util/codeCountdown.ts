import { computed, onScopeDispose, ref } from 'vue'

interface CodeCountdownOptions {
  seconds?: number
  /** The last number shown before a new code can be asked for. */
  last?: 0 | 1
  /** Label of the button before the first code. */
  idle?: string
  counting?: (left: number) => string
  /** Label once another code can be asked for. */
  again?: string
}

/** The button that sends a code by SMS: `disabled` and counting for a while after each one. */
export function useCodeCountdown({
  seconds = 60,
  last = 1,
  idle = '获取验证码',
  counting = (left) => `剩余 ${left}s`,
  again = '重新获取',
}: CodeCountdownOptions = {}) {
  const times = ref(seconds)
  const disabled = ref(false)
  const label = ref(idle)
  let ticking: ReturnType<typeof setInterval> | undefined

  function end(shown: string) {
    clearInterval(ticking)
    times.value = seconds
    disabled.value = false
    label.value = shown
  }

  /** Starts counting once a code is under way. Does nothing while it runs. */
  function sendCode() {
    if (disabled.value) return
    disabled.value = true
    // By the clock, since timers stand still while the app is in the background.
    const started = Date.now()
    ticking = setInterval(() => {
      const left = seconds - Math.round((Date.now() - started) / 1000)
      if (left < last) return end(again)
      times.value = left
      label.value = counting(left)
    }, 1000)
  }

  /** Lets the next code be asked for at once, as if none had been sent. */
  const reset = () => end(idle)

  onScopeDispose(() => clearInterval(ticking))
  return { times, disabled, text: computed(() => label.value), sendCode, reset }
}
