/**
 * In seconds for which the app is looked at: in all, and after a return from the vendor's own app.
 * Who types a password there may take half a minute.
 */
const usualPatience = 60
const patienceAfterReturn = 10

const isVisible = () => document.visibilityState === 'visible'

/**
 * Who leaves a vendor's screen by the phone's own ways never lets it answer. Gives up after a while,
 * unless the step that is returned comes first.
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

/** What the vendor says. Rejects where it has not answered after a while. */
export const vendorsWord = <Answer>(asked: Promise<Answer>, patience?: number) =>
  new Promise<Answer>((resolve, reject) => {
    const end = awaitVendor(() => reject(new Error('The vendor did not answer')), patience)
    asked.then(resolve, reject).finally(end)
  })
