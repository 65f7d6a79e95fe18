import { onScopeDispose, ref } from 'vue'
import { oneAtATime } from '@/util/oneAtATime'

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
    // By the clock, since timers stand still while the app is in the background. A clock that
    // is put back takes no time away from the count: each tick is a second at least.
    let ends = Date.now() + seconds * 1000
    ticking = setInterval(() => {
      ends = Math.min(ends, Date.now() + (times.value - 1) * 1000)
      const left = Math.round((ends - Date.now()) / 1000)
      if (left < last) return end('重新获取')
      times.value = left
      text.value = `剩余 ${left}s`
    }, 1000)
  }

  const { isBusy: isSending, alone } = oneAtATime()
  /** Asks for one code, however many taps come before the answer, and counts once it is sent. */
  const send = alone(async (ask: () => Promise<boolean>) => {
    if (!disabled.value && (await ask())) sendCode()
  })

  /** Lets the next code be asked for at once, as if none had been sent. */
  const reset = () => end(idle)

  onScopeDispose(() => clearInterval(ticking))
  return { times, disabled, text, isSending, sendCode, send, reset }
}
