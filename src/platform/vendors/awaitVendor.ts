import { withTrace } from '@/util/noteError'

/**
 * Seconds during which the app is in the foreground: in total, and after a return from the vendor's
 * own app. Typing a password there may take half a minute.
 */
const usualPatience = 60
const patienceAfterReturn = 10

const isVisible = () => document.visibilityState === 'visible'

/**
 * A learner who leaves a vendor's screen by the phone's own keys never lets it answer. This gives
 * up after a while, unless the returned function is called first.
 */
export function awaitVendor(giveUp: () => void, patience = usualPatience) {
  let left = patience
  const timer = setInterval(() => {
    if (!isVisible() || --left > 0) return
    end()
    giveUp()
  }, 1000)
  const comeBack = () => isVisible() && (left = Math.min(left, patienceAfterReturn))
  document.addEventListener('visibilitychange', comeBack)

  function end() {
    clearInterval(timer)
    document.removeEventListener('visibilitychange', comeBack)
  }
  return end
}

/** The vendor's answer. Rejects if none comes in time. */
export const vendorsWord = <Answer>(asked: Promise<Answer>, patience?: number) =>
  withTrace(
    () =>
      new Promise<Answer>((resolve, reject) => {
        const end = awaitVendor(() => reject(new Error('The vendor did not answer')), patience)
        asked.then(resolve, reject).finally(end)
      }),
  )
