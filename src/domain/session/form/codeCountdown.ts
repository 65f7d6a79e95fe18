import { onScopeDispose, ref } from 'vue'
import { oneAtATime } from '@/util/oneAtATime'

const seconds = 60
const idle = '获取验证码'

/**
 * The button that sends a code by SMS. After each one, it is `disabled` and counts down for a
 * while. `last` is the last number to show before the learner can ask for another code.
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

  /** Starts the countdown after a code was sent. Does nothing while it is running. */
  function sendCode() {
    if (disabled.value) return
    disabled.value = true
    // Use the clock, because timers stop while the app is in the background. If the clock is set
    // back, the countdown still loses at least a second with each tick.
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
  /** Requests one code, however often the learner taps, and then starts the countdown. */
  const send = alone(async (ask: () => Promise<boolean>) => {
    if (!disabled.value && (await ask())) sendCode()
  })

  /** Lets the learner ask for the next code at once. */
  const reset = () => end(idle)

  onScopeDispose(() => clearInterval(ticking))
  return { times, disabled, text, isSending, sendCode, send, reset }
}
