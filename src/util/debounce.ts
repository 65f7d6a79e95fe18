/**
 * Runs once the calls have paused for the interval, with the arguments of the last one. For search
 * fields.
 */
export function debounce<Arguments extends unknown[]>(
  action: (...given: Arguments) => void,
  interval = 300,
) {
  let timer: ReturnType<typeof setTimeout> | undefined
  const cancel = () => clearTimeout(timer)
  function call(...given: Arguments) {
    cancel()
    timer = setTimeout(() => action(...given), interval)
  }
  return Object.assign(call, { cancel })
}
