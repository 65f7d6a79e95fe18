/** Runs the first call of a burst and ignores those that follow within the interval. */
export function firstOfBurst<Arguments extends unknown[]>(
  action: (...given: Arguments) => void,
  interval = 500,
) {
  let last = -Infinity
  return (...given: Arguments) => {
    const now = performance.now()
    const first = now - last >= interval
    last = now
    if (first) action(...given)
  }
}
